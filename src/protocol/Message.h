#pragma once
#include "protocol/MessageClass.h"

// A message of any class, or none: what travels between the connection and those who handle it. Copies share the
// object. Handlers ask for their class: `if (auto* info = message.As<msg::SCMailInfo>())`.
class Message {
 public:
  Message() = default;
  template <msg::Type T>
  Message(T message) : object(std::make_shared<T>(std::move(message))), type(&T::Class) {}
  Message(std::shared_ptr<void> object, const MessageClass& type) : object(std::move(object)), type(&type) {}

  explicit operator bool() const { return object != nullptr; }
  int32_t Id() const { return type ? type->id : 0; }
  std::string_view Name() const { return type ? type->name : "none"; }
  const MessageClass* Class() const { return type; }
  void* Object() const { return object.get(); }

  // None where the message is of another class.
  template <msg::Type T>
  T* As() const {
    return type == &T::Class ? static_cast<T*>(object.get()) : nullptr;
  }
  template <msg::Type T>
  std::shared_ptr<T> Share() const {
    return type == &T::Class ? std::static_pointer_cast<T>(object) : nullptr;
  }

 private:
  std::shared_ptr<void> object;
  const MessageClass* type = nullptr;
};
