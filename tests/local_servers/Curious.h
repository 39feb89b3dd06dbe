#pragma once
#include "protocol/Filled.h"

// Somebody who could ask a server for whatever the client could, and names what they have read of before.
class Curious {
 public:
  explicit Curious(uint32_t seed);
  Curious(const Curious&) = delete;

  static std::vector<const MessageClass*> Requests();
  void Read(const Message& message);
  Message Ask(const MessageClass& request);

 private:
  using Values = std::vector<int64_t>;
  static int FamilyOf(const MessageClass* type);
  std::span<const int64_t> Known(std::string_view name) const;

  Filler filler;
  int family = 0;                                      // of what is asked
  std::map<std::string, std::map<int, Values>> known;  // by the names of fields and the families of messages
};
