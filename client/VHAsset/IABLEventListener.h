#pragma once

// Follows a patch run: the screen that shows it.
class IABLEventListener {
 public:
  virtual ~IABLEventListener() = default;
  virtual void OnBeginBundleDownload() = 0;
  virtual void OnStartBundleLoad(int param) = 0;  // 1: there is something to download
  virtual void OnBundleLoading(float val) = 0;    // 0 to 1
  virtual void OnBundleTrouble(bool isWaiting) = 0;  // a bundle didn't come and is asked for again
  // 0 success, -1 a failure of the content network, else the failure of the world list's query.
  virtual void OnEndBundleDownload(int ret) = 0;
};
