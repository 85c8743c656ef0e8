#pragma once

// Whether an LYRCAfrUrlViewer shows its page. If not, it shows a link: there is no browser here, or it can't run safely.
bool LYRCanShowWebPages();

// Calls `told` now and whenever the network comes or goes; online 1: there is one. Never calls it where no browser is installed.
typedef void (*LYRNetworkTold)(int online);
void LYRWatchNetwork(LYRNetworkTold told);
