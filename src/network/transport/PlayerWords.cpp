#include "network/transport/PlayerWords.h"

#include <map>

#include "base/The.h"
#include "data/common/ChatMarkup.h"
#include "protocol/FieldAccess.h"

namespace {
using Field = MessageClass::Field;
using Kind = MessageClass::Kind;
using Rule = MessageClass::Rule;

constexpr std::string_view names[] = {
    "nickName",       "nickname",          "modelNickName", "playerName",       "helpPlayerName",    "otherPlayerName",
    "fromPlayerName", "toPlayerName",      "attackerName",  "invitePlayerName", "invitedPlayerName", "inviterName",
    "friendName",     "highestPlayerName", "createrName",   "strongerName",     "presidentName",     "giveUserName",
    "defenderName",   "beArrestedName",    "sellerName",    "unionName",        "enemyUnionName",    "uName",
    "uname",          "groupName",         "chatGroupName", "shopName",
};

// A plain `name` is that of a player beside the player's id. Elsewhere it is the publisher's.
bool IsPlayersName(const MessageClass& type, std::string_view field) {
  if (field != "name") return std::ranges::count(names, field) > 0;
  return std::ranges::any_of(type.fields, [](const Field& other) {
    const std::string_view id = other.name;
    return id == "playerId" || id == "pid";
  });
}

// For each class the fields that hold such names, or records with some.
class NamedParts {
 public:
  const std::vector<const Field*>& Of(const MessageClass& type) {
    const auto [entry, isNew] = known.try_emplace(&type);
    if (!isNew) return entry->second;
    for (const Field& field : type.fields) {
      const bool holdsNames = field.kind == Kind::Record
                                  ? !Of(*field.record).empty()
                                  : field.kind == Kind::String && IsPlayersName(type, field.name);
      if (holdsNames) entry->second.push_back(&field);
    }
    return entry->second;
  }

 private:
  std::map<const MessageClass*, std::vector<const Field*>> known;
};

void CleanText(const Field& field, void* slot) {
  const auto clean = [](std::string& name) { name = ChatMarkup::OfName(name); };
  if (field.rule == Rule::Optional) return clean(At<std::string>(slot));
  if (field.rule == Rule::List) return void(std::ranges::for_each(At<std::vector<std::string>>(slot), clean));
  if (auto& name = At<Opt<std::string>>(slot); name.has()) clean(name.edit());
}

void CleanRecord(const MessageClass& type, void* object) {
  for (const Field* field : The<NamedParts>().Of(type)) {
    void* slot = &At<char>(object, field->offset);
    if (field->kind == Kind::String) {
      CleanText(*field, slot);
    } else if (field->rule == Rule::List) {
      for (const auto& record : RecordsOf(slot)) {
        if (record) CleanRecord(*field->record, record.Object());
      }
    } else if (const auto& record = At<msg::AnyRef>(slot)) {
      CleanRecord(*field->record, record.Object());
    }
  }
}
}

void PlayerWords::Clean(const Message& message) {
  if (message) CleanRecord(*message.Class(), message.Object());
}
