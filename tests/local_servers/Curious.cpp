/*
 * Makes requests out of numbers already seen in messages, so that they name things the server may
 * know. Read files each number under its field's name and the message's family; Ask has the filler
 * make a request, and the filler turns to Known for values. Messages should be read before the
 * first Ask, as Known has nothing to offer until then.
 */
#include "Curious.h"

#include "base/Text.h"
#include "Numbers.h"
#include "protocol/Families.h"

Curious::Curious(uint32_t seed) : filler(seed, Filler::Like::Tame) {
  // Only what follows the first dot counts: "CSBuy.shopId" asks for "shopId". The function holds
  // this, so a Curious must stay where it was made.
  filler.known = [this](std::string_view field) { return Known(field.substr(field.find('.') + 1)); };
}

std::vector<const MessageClass*> Curious::Requests() {
  std::vector<const MessageClass*> all;
  for (const auto family : messageFamilies)
    std::ranges::copy_if(family, std::back_inserter(all),
                         [](const auto* type) { return type->name.starts_with("CS"); });
  return all;
}

int Curious::FamilyOf(const MessageClass* type) {
  // A type in no family gets the number of families, which still works as a key.
  return static_cast<int>(
      std::ranges::find_if(messageFamilies, [&](const auto family) { return std::ranges::count(family, type) > 0; }) -
      std::begin(messageFamilies));
}

void Curious::Read(const Message& message) {
  constexpr size_t most = 40;
  const int from = FamilyOf(message.Class());
  ForEachNumber(message, [&](const FoundNumber& number) {
    // This makes an entry even if the number is then turned away, which is why Known also tests
    // for empty lists.
    Values& values = known[text::Lower(number.field.name)][from];
    if (number.value < 0 || std::ranges::count(values, number.value) > 0) return;
    // The forty-first different value pushes out the oldest.
    if (values.size() == most) values.erase(values.begin());
    values.push_back(number.value);
  });
}

// What has that name in messages of the same kind, else what is alike there, else what has that name anywhere.
std::span<const int64_t> Curious::Known(std::string_view name) const {
  const std::string wanted = text::Lower(name);
  const auto of = [&](const auto& byFamily) -> std::span<const int64_t> {
    const auto found = byFamily.find(family);
    return found == byFamily.end() ? std::span<const int64_t>() : found->second;
  };
  const auto same = known.find(wanted);
  if (same != known.end() && !of(same->second).empty()) return of(same->second);
  // The longer ending comes first, as "guid" ends with "id" too: "shipGuid" tries other guids and
  // only then any id.
  for (const std::string_view end : {"guid", "id", "type", "day"}) {
    if (!wanted.ends_with(end)) continue;
    for (const auto& [other, byFamily] : known)
      if (other.ends_with(end) && !of(byFamily).empty()) return of(byFamily);
  }
  // Takes the list of the lowest family that has the name. The span points into known, so it must
  // be used before the next Read.
  return same == known.end() ? std::span<const int64_t>() : same->second.begin()->second;
}

Message Curious::Ask(const MessageClass& request) {
  // Must be set before Make, since Known looks among the messages of this family first.
  family = FamilyOf(&request);
  return filler.Make(request);
}
