#pragma once
#include "protocol/MessageClass.h"

// A message of any class, or none: what travels between the connection and those who handle it. Copies share the
// object. Handlers ask for their class: `if (auto* mail = message.As<msg::SCUpdateMail>())`.
class Message {
 public:
  Message() = default;
  template <msg::Type T>
  Message(T message) : object(T::Class) {
    *As<T>() = std::move(message);
  }
  explicit Message(const MessageClass& type) : object(type) {}  // a new one
  explicit Message(msg::AnyRef object) : object(std::move(object)) {}

  explicit operator bool() const { return bool(object); }
  int32_t Id() const { return object ? Class()->id : 0; }
  std::string_view Name() const { return object ? Class()->name : "none"; }
  const MessageClass* Class() const { return object.Class(); }
  void* Object() const { return object.Object(); }

  // None where the message is of another class.
  template <msg::Type T>
  T* As() const {
    return Class() == &T::Class ? static_cast<T*>(Object()) : nullptr;
  }
  // The same for those who keep it.
  template <msg::Type T>
  msg::Ref<T> Share() const {
    return msg::Ref<T>(object);
  }

 private:
  msg::AnyRef object;
};
