#include "ui/texts/UGUIByteReader.h"

#include "base/Text.h"
#include "engine/device/Files.h"

static std::string WithBreaks(std::string_view written) { return text::Replace(written, "\\n", "\n"); }

Result<UGUIByteReader> UGUIByteReader::Open(const std::string& path) {
  auto bytes = ReadFile(path);
  if (!bytes) return std::unexpected(bytes.error());
  return UGUIByteReader(std::move(*bytes));
}

std::optional<std::string> UGUIByteReader::ReadLine(bool skipEmptyLines) {
  while (skipEmptyLines && CanRead() && static_cast<unsigned char>(buffer[offset]) < ' ') ++offset;
  if (!CanRead()) return {};
  const size_t start = offset, end = std::min(buffer.find_first_of("\r\n", start), buffer.size());
  offset = end + 1;
  return buffer.substr(start, end - start);
}

std::map<std::string, std::string> UGUIByteReader::ReadDictionary() {
  std::map<std::string, std::string> values;
  while (const auto line = ReadLine()) {
    const size_t sign = line->find('=');
    if (line->starts_with("//") || sign == line->npos) continue;
    const std::string_view written = *line;
    const auto key = text::Trim(written.substr(0, sign)), value = text::Trim(written.substr(sign + 1));
    if (!key.empty() && !value.empty()) values[std::string(key)] = WithBreaks(value);
  }
  return values;
}

const UGUIBetterList<std::string>* UGUIByteReader::ReadCSV() {
  fields.Clear();
  std::string field;
  bool quoted = false, begun = false;
  do {
    const auto written = ReadLine(!quoted);
    if (!written) return nullptr;
    if (quoted) field += '\n';
    const std::string line = WithBreaks(*written);
    for (size_t i = 0; i < line.size(); ++i) {
      begun = quoted || line[i] != ',';
      if (!begun) {
        fields.Add(std::exchange(field, {}));
      } else if (line[i] != '"') {
        field += line[i];
      } else if (!quoted) {
        field.clear();
        quoted = true;
      } else if (line.substr(i + 1, 1) == "\"") {
        field += line[i++];
      } else {
        quoted = false;
      }
    }
  } while (quoted);
  if (begun) fields.Add(field);
  return &fields;
}
