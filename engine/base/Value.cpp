/*
 * Turns JSON texts into trees of Value and back, and hands out what such a tree holds in typed
 * forms. ParseJson lets nlohmann read the text and copies the result with FromJson; WriteJson goes
 * the other way through ToJson. A lookup that finds nothing, or content of another form, yields
 * null, something empty, a fallback or false, so lookups can be chained without checks. Colour
 * names sit in one table for the whole process, and NameColor must have filled it before
 * To(Color&) can find them.
 */
#include "engine/base/Value.h"

#include <charconv>
#include <cmath>
#include <nlohmann/json.hpp>

#include "engine/base/Format.h"

namespace engine {
namespace {

using Json = nlohmann::ordered_json;

Value FromJson(const Json& json) {
  switch (json.type()) {
    case Json::value_t::boolean:
      return Value(json.get<bool>());
    case Json::value_t::number_integer:
    case Json::value_t::number_unsigned:
    case Json::value_t::number_float:
      // Integers become doubles too, so beyond 2^53 they lose digits: 9007199254740993 is kept as
      // 9007199254740992.
      return Value(json.get<double>());
    case Json::value_t::string:
      return Value(json.get<std::string>());
    case Json::value_t::array: {
      Value::List list;
      list.reserve(json.size());
      for (const Json& entry : json) list.push_back(FromJson(entry));
      return Value(std::move(list));
    }
    case Json::value_t::object: {
      Value::Members members;
      members.reserve(json.size());
      for (const auto& [name, member] : json.items()) members.emplace_back(name, FromJson(member));
      return Value(std::move(members));
    }
    default:
      return Value();
  }
}

Json ToJson(const Value& value) {
  if (value.IsNull()) return nullptr;
  if (bool b; value.To(b)) return b;
  if (double n; value.To(n)) {
    // A whole number goes out without a fraction, 3.0 as 3, while 0.5 stays a double. The bound
    // keeps the cast within 64 bits; NaN and infinity fail the test and stay doubles.
    if (std::fabs(n) < 1e15 && n == std::trunc(n)) return static_cast<std::int64_t>(n);
    return n;
  }
  if (std::string s; value.To(s)) return s;
  // Members that are empty fall through to the list below and come out as [], which is why IsPlain
  // doesn't count an empty list.
  if (!value.AsMembers().empty()) {
    Json json = Json::object();
    for (const auto& [name, member] : value.AsMembers()) json[name] = ToJson(member);
    return json;
  }
  Json json = Json::array();
  for (const Value& entry : value.AsList()) json.push_back(ToJson(entry));
  return json;
}

// Nested deeper than this no file of ours is; a hostile one must not exhaust the stack.
constexpr int kMaxDepth = 200;

std::vector<std::pair<std::string, Color>>& ColorNames() {
  static std::vector<std::pair<std::string, Color>> names;
  return names;
}

// "accent", "ink 85%"
bool ReadColorName(std::string_view text, Color& out) {
  // For "ink 85%" blank is 3, from_chars reads 85 and stops at the %, which has to be the last
  // character; alpha is then multiplied by 0.85. For "ink" blank is the length of the text and the
  // strength stays 100.
  const std::size_t blank = std::min(text.find(' '), text.size());
  const auto named =
      std::ranges::find(ColorNames(), text.substr(0, blank), &std::pair<std::string, Color>::first);
  if (named == ColorNames().end()) return false;
  int percent = 100;
  if (blank < text.size()) {
    const char *from = text.data() + blank + 1, *end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(from, end, percent);
    if (error != std::errc() || stop + 1 != end || *stop != '%' || percent < 0 || percent > 100)
      return false;
  }
  out = named->second;
  out.a *= static_cast<float>(percent) / 100;
  return true;
}

}  // namespace

// The search runs from the front, so the first color given to a name wins over later ones.
bool NameColor(std::string_view name, Color color) {
  ColorNames().emplace_back(name, color);
  return true;
}

Value::Value(Color c) {
  const auto byte = [](float f) { return static_cast<int>(f * 255 + 0.5f); };
  std::string text = Format("#{0:X2}{1:X2}{2:X2}", byte(c.r), byte(c.g), byte(c.b));
  if (c.a != 1) text += Format("{0:X2}", byte(c.a));
  data_ = std::move(text);
}

bool Value::IsPlain() const {
  const List* list = std::get_if<List>(&data_);
  return list ? !list->empty() : !IsNull() && !std::holds_alternative<Members>(data_);
}

const Value::List& Value::AsList() const {
  static const List none;
  const List* list = std::get_if<List>(&data_);
  return list ? *list : none;
}

const Value::Members& Value::AsMembers() const {
  static const Members none;
  const Members* members = std::get_if<Members>(&data_);
  return members ? *members : none;
}

std::string_view Value::AsText() const {
  const std::string* text = std::get_if<std::string>(&data_);
  return text ? std::string_view(*text) : std::string_view();
}

double Value::AsNumber(double fallback) const {
  const double* number = std::get_if<double>(&data_);
  return number ? *number : fallback;
}

bool Value::AsBool(bool fallback) const {
  const bool* flag = std::get_if<bool>(&data_);
  return flag ? *flag : fallback;
}

const Value& Value::operator[](std::string_view name) const {
  static const Value null;
  for (const auto& [key, member] : AsMembers())
    if (key == name) return member;
  return null;
}

const Value& Value::At(std::string_view path) const {
  static const Value null;
  const Value* at = this;
  while (!path.empty()) {
    const auto slash = path.find('/');
    const std::string_view step = path.substr(0, slash);
    path = slash == std::string_view::npos ? std::string_view() : path.substr(slash + 1);
    std::size_t position = 0;
    // A step is a position if the list has entries and digits fill the whole step; otherwise it is
    // looked up as a name. A position past the end leads to the static null, where the remaining
    // steps stay.
    const auto parsed = std::from_chars(step.data(), step.data() + step.size(), position);
    if (!at->AsList().empty() && parsed.ptr == step.data() + step.size())
      at = position < at->AsList().size() ? &at->AsList()[position] : &null;
    else
      at = &(*at)[step];
  }
  return *at;
}

bool Value::To(bool& out) const {
  const bool* flag = std::get_if<bool>(&data_);
  if (flag) out = *flag;
  return flag;
}

bool Value::To(std::string& out) const {
  const std::string* text = std::get_if<std::string>(&data_);
  if (text) out = *text;
  return text;
}

bool Value::To(Vec2& out) const {
  const List& l = AsList();
  return l.size() == 2 && l[0].To(out.x) && l[1].To(out.y);
}

bool Value::To(Vec3& out) const {
  const List& l = AsList();
  return l.size() == 3 && l[0].To(out.x) && l[1].To(out.y) && l[2].To(out.z);
}

// "#FF800080" gives the bits FF800080: the low byte, 128, becomes an alpha of about 0.5, and the
// shift by 8 leaves FF8000. With 7 characters there is no alpha byte, so nothing is shifted and
// alpha is 1.
bool Value::To(Color& out) const {
  const std::string_view text = AsText();
  if (!text.starts_with('#')) return ReadColorName(text, out);
  if (text.size() != 7 && text.size() != 9) return false;
  std::uint32_t bits = 0;
  const auto parsed = std::from_chars(text.data() + 1, text.data() + text.size(), bits, 16);
  if (parsed.ptr != text.data() + text.size()) return false;
  const float alpha = text.size() == 9 ? (bits & 255) / 255.f : 1;
  out = Color::Rgb(text.size() == 9 ? bits >> 8 : bits, alpha);
  return true;
}

Value ParseJson(std::string_view text, std::string* error) {
  try {
    // The depth is checked while nlohmann still parses, so FromJson, which calls itself for each
    // level, gets no deeper tree. The exception ends up in the catch below like a syntax error.
    const auto shallow = [](int depth, Json::parse_event_t, Json&) {
      if (depth > kMaxDepth) throw std::runtime_error("nested too deeply");
      return true;
    };
    return FromJson(Json::parse(text, shallow, true, true));
  } catch (const std::exception& e) {
    if (error) *error = e.what();
    return Value();
  }
}

std::string WriteJson(const Value& value, bool readable) {
  return ToJson(value).dump(readable ? 2 : -1, ' ', false, Json::error_handler_t::replace);
}

}  // namespace engine
