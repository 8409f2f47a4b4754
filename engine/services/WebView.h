#pragma once

#include <string>

#include "engine/base/Math.h"

namespace engine {

struct WebPage {
  std::string url, title;
  Rect area;  // in screen pixels
};

// Shows one page over the game. This one hands it to the browser, which keeps it.
class WebView {
 public:
  virtual ~WebView() = default;
  virtual bool Show(const WebPage& page);  // false: the page can't be seen
  virtual void Close() {}
};

}  // namespace engine
