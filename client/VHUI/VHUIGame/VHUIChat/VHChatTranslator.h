#pragma once

#include <functional>
#include <queue>
#include <string>
#include <utility>

#include "engine/scene/Task.h"

// Puts what strangers say into the client's language, one line after the other, by a service on the
// web. No line is lost: whatever fails, it shows as it was written.
class VHChatTranslator {
 public:
  using Show = std::function<void(const std::string& nickname, const std::string& message)>;

  VHChatTranslator() = default;
  ~VHChatTranslator() { Stop(); }
  VHChatTranslator(const VHChatTranslator&) = delete;
  VHChatTranslator& operator=(const VHChatTranslator&) = delete;

  void RunChatTranslationAsync(Show show);  // shows the lines in the order of Add until Stop
  void Add(std::string nickname, std::string message) {
    _TranslateChatQueue.emplace(std::move(nickname), std::move(message));
  }
  void Stop() { _Task.Stop(); }

  static std::string GetGoogleTransalteCode();  // of the client's language

 private:
  using Text = engine::Task<std::string>;
  engine::Task<> Translate();
  static Text DetectAndTranslateTextAsync(const std::string& sourceText);
  static Text DetectLanguageAsync(const std::string& sourceText);  // empty for none that it knows
  static Text TranslateTextAsync(const std::string& sourceText,
                                 const std::string& detectedLanguage);

  std::queue<std::pair<std::string, std::string>> _TranslateChatQueue;
  Show _Show;
  engine::TaskHandle _Task;
};
