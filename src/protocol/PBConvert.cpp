/*
 * Joins the lookup of a class by id with the codec; a message knows its class, so writing needs no
 * id.
 */
#include "protocol/PBConvert.h"

#include "protocol/Codec.h"

Result<Message> PBConvert::toObject(int32_t id, std::string_view body) {
  const MessageClass* type = MessageClass::Find(id);
  return type ? Codec::Read(*type, body) : Message();
}

std::string PBConvert::toBytes(const Message& message) {
  return message ? Codec::Write(*message.Class(), message.Object()) : "";
}
