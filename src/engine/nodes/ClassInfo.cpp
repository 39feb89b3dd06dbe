#include "engine/nodes/ClassInfo.h"

#include "base/Log.h"
#include "engine/templates/Field.h"

ClassInfo::ClassInfo() = default;
ClassInfo::~ClassInfo() = default;

static std::map<std::string, ClassInfo*, std::less<>>& Entries() {
  static std::map<std::string, ClassInfo*, std::less<>> entries;
  return entries;
}

ClassInfo* ClassInfo::Find(std::string_view name) {
  const auto found = Entries().find(name);
  return found == Entries().end() ? nullptr : found->second;
}

void ClassInfo::Enter(std::string name, ClassInfo& info) {
  const auto [place, isNew] = Entries().try_emplace(std::move(name), &info);
  if (!isNew && place->second != &info) {
    Log::Error("two classes are entered as \"{}\": {} and {}", place->first, place->second->name, info.name);
  }
}

std::vector<std::string> ClassInfo::Names() {
  std::vector<std::string> names;
  for (const auto& [name, info] : Entries()) names.push_back(name);
  return names;
}
