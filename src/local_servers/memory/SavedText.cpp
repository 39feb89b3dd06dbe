#include "local_servers/memory/SavedText.h"

std::string saved_text::PutAside(const std::filesystem::path& file) {
  const auto aside = file.string() + ".unreadable";
  std::error_code error;
  copy_file(file, aside, std::filesystem::copy_options::overwrite_existing, error);
  if (error) rename(file, aside, error);
  return aside;
}

void saved_text::AddPart(std::string& out, std::string_view part) {
  out += std::to_string(part.size());
  out += ':';
  out += part;
}

bool saved_text::TakePart(std::string_view& in, std::string_view& part) {
  const size_t end = in.find(':');
  const auto size = text::Parse<size_t>(in.substr(0, end));
  if (end == in.npos || !size || *size > in.size() - end - 1) return false;
  part = in.substr(end + 1, *size);
  in.remove_prefix(end + 1 + *size);
  return true;
}
