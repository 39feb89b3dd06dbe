#pragma once
#include <string>
#include <string_view>

#include "base/Result.h"
#include "protocol/Message.h"

// Messages as text, from the same tables as their bytes.
namespace MessageText {
// For logs and test failures: what would be written, `SCSyncTime{clientTime: 5, serverTime: 7}`, without its secrets.
std::string Show(const Message& message);

// A JSON object of every field in the order of the tags, the empty ones too. Members of enumerations are their
// numbers, bytes are Base64, an absent text or record is null.
std::string ToJson(const Message& message);

// Of somebody else's JSON, keys without a field are left out; in our own they are a fault, and null is nothing.
enum class Source { Own, Foreign };

// The other way: fields without a key stay as they start. Members of enumerations may stand as names.
Result<Message> FromJson(const MessageClass& type, std::string_view json, Source source = Source::Own);
}
