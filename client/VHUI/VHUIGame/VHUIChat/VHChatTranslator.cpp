/*
 * Drains a queue of chat lines one at a time, asks a web service for the language of each, has it
 * translated if that isn't the client's own, and hands the result to the Show callback. A single
 * task, started by RunChatTranslationAsync and ended by Stop, runs the loop, while Add only fills
 * the queue. Since the loop awaits each request before the next line, lines come out in the order
 * they went in. A failure ends in the source text, either returned by a helper or kept when
 * Translate catches the exception.
 */
#include "client/VHUI/VHUIGame/VHUIChat/VHChatTranslator.h"

#include <stdexcept>
#include <vector>

#include "client/VHApp/VHAppDef.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "engine/base/Log.h"
#include "engine/base/Value.h"
#include "engine/scene/Engine.h"
#include "engine/web/WebRequest.h"

using engine::Value;
using Form = std::vector<engine::FormField>;

// The text that a reply holds at this path, if it is there.
static std::string Read(const std::string& reply, std::string_view path) {
  return std::string(engine::ParseJson(reply).At(path).AsText());
}

// The body of the answer; empty for a request that failed, which is logged. The address has the key
// in it and stays out of the log.
static engine::Task<std::string> Ask(const char* what, const char* path, const Form& form) {
  const std::string url = VHAppDef::TRANSLATION_URL + path + "?key=" + VHAppDef::TRANSLATION_KEY;
  if (!url.starts_with("https://") && !url.starts_with("http://"))
    throw std::runtime_error("TRANSLATION_URL is no web address");
  auto request = engine::WebRequest::Post(url, form);
  co_await engine::Until([&request] { return request.IsDone(); });
  if (request.Error().empty()) co_return request.TakeBody();
  engine::LogError(std::string(what) + " Error: " + request.Error());
  co_return std::string();
}

std::string VHChatTranslator::GetGoogleTransalteCode() {
  switch (VH_GLOBAL_DATA::COUNTRY_CODE) {
    case E_COUNTRY_CODE::THAI:
      return "th";
    case E_COUNTRY_CODE::PH:
      return "en";
    default:
      return "ko";
  }
}

void VHChatTranslator::RunChatTranslationAsync(Show show) {
  // An earlier run ends first, so that two loops don't take from one queue. Lines still waiting
  // are kept and go to the new callback.
  Stop();
  _Show = std::move(show);
  _Task = engine::Engine::Get().StartTask(Translate());
}

engine::Task<> VHChatTranslator::Translate() {
  for (;;) {
    if (!_TranslateChatQueue.empty()) {
      // A copy, because the queue's element is gone after the pop below, while _Show still needs
      // the name.
      const auto line = _TranslateChatQueue.front();
      std::string shown = line.second;
      try {
        shown = co_await DetectAndTranslateTextAsync(line.second);
      } catch (const std::exception& error) {
        engine::LogError(std::string("Translation failed: ") + error.what());
      }
      // Popped only when the text is ready: a task stopped during the request leaves the line in
      // front for the next run.
      _TranslateChatQueue.pop();
      _Show(line.first, shown);
    }
    // Gives control back on each round, even with an empty queue; without it the loop would block
    // the game.
    co_await engine::NextFrame();
  }
}

VHChatTranslator::Text VHChatTranslator::DetectAndTranslateTextAsync(
    const std::string& sourceText) {
  if (VHAppDef::TRANSLATION_URL.empty() || VHAppDef::TRANSLATION_KEY.empty()) co_return sourceText;
  const std::string language = co_await DetectLanguageAsync(sourceText);
  // For a Thai client a line detected as "th" returns here and costs no second request. The
  // service answers "und" when it can't tell.
  if (language.empty() || language == "und" || language == GetGoogleTransalteCode())
    co_return sourceText;
  co_return co_await TranslateTextAsync(sourceText, language);
}

VHChatTranslator::Text VHChatTranslator::DetectLanguageAsync(const std::string& sourceText) {
  const Form form = {{"Content-Type", "application/json; charset=utf-8"}, {"q", sourceText}};
  const std::string reply =
      co_await Ask("DetectLanguageAsync", "/language/translate/v2/detect", form);
  co_return Read(reply, "data/detections/0/0/language");
}

VHChatTranslator::Text VHChatTranslator::TranslateTextAsync(const std::string& sourceText,
                                                            const std::string& detectedLanguage) {
  const Form form = {{"Content-Type", "application/json; charset=utf-8"},
                     {"source", detectedLanguage},
                     {"target", GetGoogleTransalteCode()},
                     {"format", "text"},
                     {"q", sourceText}};
  const std::string reply = co_await Ask("TranslateTextAsync", "/language/translate/v2", form);
  const std::string translated = Read(reply, "data/translations/0/translatedText");
  co_return translated.empty() ? sourceText : translated;
}
