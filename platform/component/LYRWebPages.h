#pragma once

// Whether an LYRCAfrUrlViewer shows its page. Else it shows a link: there is no browser here, or it can't run safely.
bool LYRCanShowWebPages();
