#pragma once

#include <algorithm>
#include <string_view>

// Calls visit(line) for each line of `text`. The line comes without its line break. A byte order mark at the start of `text` is
// left out.
template <class F>
void LYRForAllLines(std::string_view text, F visit) {
  if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);
  while (!text.empty()) {
    std::string_view line = text.substr(0, text.find('\n'));
    text.remove_prefix(std::min(line.size() + 1, text.size()));
    if (line.ends_with('\r')) line.remove_suffix(1);
    visit(line);
  }
}
