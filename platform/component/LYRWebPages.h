#pragma once

// Whether an LYRCAfrUrlViewer shows its page. Else it shows a link: there is no browser here, or it can't run safely.
bool LYRCanShowWebPages();

// Whether there is a network: told now, and whenever that changes. Where there is no browser, nobody is told.
typedef void (*LYRNetworkTold)(int online);
void LYRWatchNetwork(LYRNetworkTold told);
