/*
 * Fills the places of a pattern with values. `FormatList` copies the plain text and hands each
 * place to `AppendPlace`, which picks the argument by index and lets it write itself, bare or by a
 * form. A form is first read into digit limits, and the number is then rounded and written through
 * `Decimal`. A refusal travels back as false and makes `FormatList` return the pattern untouched.
 */
#include "base/Format.h"

#include "base/Decimal.h"

#include <charconv>

namespace text {
namespace {
// At seven digits 0.1f reads 0.1 and not 0.100000001490116.
constexpr int FloatDigits = 7, DoubleDigits = 15;

template <class T>
void AppendWhole(std::string& out, T value) {
  char buffer[24];
  out.append(buffer, std::to_chars(buffer, std::end(buffer), value).ptr);
}

// The form "0.0#%" taken apart: how many digits at least and at most on each side of the point.
struct Form {
  int minWhole = 0, minPlaces = 0, maxPlaces = 0;
  bool percent = false, wholeOnly = false;
};

std::optional<Form> ReadNamedForm(std::string_view text) {
  int digits = 0;
  auto end = text.data() + text.size();
  if (text.size() > 1 && std::from_chars(text.data() + 1, end, digits).ptr != end) return {};
  if (digits < 0 || digits > 99) return {};
  // "F" and "P" alone mean two places; "D" alone means at least one digit.
  if (text.size() == 1) digits = 2;
  switch (text[0] | 0x20) {
    case 'd': return Form{.minWhole = text.size() == 1 ? 1 : digits, .wholeOnly = true};
    case 'f': return Form{.minWhole = 1, .minPlaces = digits, .maxPlaces = digits};
    case 'p': return Form{.minWhole = 1, .minPlaces = digits, .maxPlaces = digits, .percent = true};
  }
  return {};
}

std::optional<Form> ReadForm(std::string_view text) {
  if (text.empty()) return {};
  if (text[0] != '0' && text[0] != '#' && text[0] != '.') return ReadNamedForm(text);
  Form form;
  if (text.ends_with('%')) form.percent = true, text.remove_suffix(1);
  auto point = std::min(text.find('.'), text.size());
  auto whole = text.substr(0, point), places = text.substr(std::min(point + 1, text.size()));
  // `npos` has all bits set, so the two results give `npos` together only if both sides hold
  // nothing but 0 and #.
  if ((whole.find_first_not_of("0#") & places.find_first_not_of("0#")) != std::string_view::npos) return {};
  // Counts from the first 0 on: "#00" asks for two digits and "#" for none, so 0.5 as "#.0" reads
  // .5.
  form.minWhole = static_cast<int>(whole.size() - std::min(whole.find('0'), whole.size()));
  // Without a 0, `npos` + 1 wraps round to 0.
  form.minPlaces = static_cast<int>(places.rfind('0') + 1);
  form.maxPlaces = static_cast<int>(places.size());
  return form;
}

// The text between "{" and "}": a number and perhaps ":" and a form.
bool AppendPlace(std::string& out, std::string_view place, std::span<const Argument> arguments) {
  size_t index = 0;
  auto end = place.data() + place.size();
  auto [next, error] = std::from_chars(place.data(), end, index);
  if (error != std::errc() || index >= arguments.size()) return false;
  if (next == end) return arguments[index].AppendTo(out), true;
  return *next == ':' && arguments[index].AppendTo(out, {next + 1, end});
}
}

void Argument::AppendTo(std::string& out) const {
  switch (kind) {
    case Kind::None: return;
    case Kind::Bool: out += number.integer ? "True" : "False"; return;
    case Kind::Signed: return AppendWhole(out, number.integer);
    case Kind::Unsigned: return AppendWhole(out, number.natural);
    case Kind::Text: out += words; return;
    case Kind::Float:
    case Kind::Double: break;
  }
  if (std::isnan(number.real)) {
    out += "NaN";
  } else if (std::isinf(number.real)) {
    out += number.real < 0 ? "-Infinity" : "Infinity";
  } else {
    Decimal(number.real, kind == Kind::Float ? FloatDigits : DoubleDigits).AppendGeneral(out);
  }
}

bool Argument::AppendTo(std::string& out, std::string_view form) const {
  bool real = kind == Kind::Float || kind == Kind::Double;
  bool whole = kind == Kind::Signed || kind == Kind::Unsigned;
  auto wanted = ReadForm(form);
  if (!wanted || (wanted->wholeOnly && real)) return false;
  // Texts, truth values, none and numbers such as NaN ignore the form, though it must still be a
  // valid one.
  if (!whole && (!real || !std::isfinite(number.real))) return AppendTo(out), true;

  bool negative = kind == Kind::Signed && number.integer < 0;
  // Negated as unsigned, since the magnitude of the lowest int64_t does not fit a signed one.
  auto digits = whole ? Decimal(negative ? -number.natural : number.natural, negative)
                      : Decimal(number.real, kind == Kind::Float ? FloatDigits : DoubleDigits);
  // Comes before rounding, so that the places count percents: 0.1234 as "0.0%" becomes 12.34, then
  // 12.3%.
  if (wanted->percent) digits.Scale(2);
  digits.RoundTo(wanted->maxPlaces);
  digits.Append(out, wanted->minWhole, wanted->minPlaces);
  if (wanted->percent) out += '%';
  return true;
}

std::string FormatList(std::string_view pattern, std::span<const Argument> arguments) {
  std::string out;
  out.reserve(pattern.size() + 16 * arguments.size());
  for (size_t at = 0;;) {
    auto brace = std::min(pattern.find_first_of("{}", at), pattern.size());
    out.append(pattern, at, brace - at);
    if (brace == pattern.size()) return out;
    if (brace + 1 < pattern.size() && pattern[brace + 1] == pattern[brace]) {
      out += pattern[brace];
      at = brace + 2;
      continue;
    }
    auto end = pattern.find('}', brace);
    // Drops what was written so far: a lone }, an unclosed { or a refused place gives the whole
    // pattern back.
    if (pattern[brace] == '}' || end == std::string_view::npos ||
        !AppendPlace(out, pattern.substr(brace + 1, end - brace - 1), arguments)) {
      return std::string(pattern);
    }
    at = end + 1;
  }
}
}
