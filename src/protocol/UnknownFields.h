#pragma once
#include <string>
#include <string_view>
#include <utility>

// The fields of a received body that its class does not declare: raw, in the order of their arrival. They are
// written again after the known ones. Hardly any message has some, so that this takes one pointer; a plain one,
// because messages keep the layout that the codec's tables describe.
class UnknownFields {
 public:
  UnknownFields() = default;
  UnknownFields(const UnknownFields& other) : bytes(other.bytes ? new std::string(*other.bytes) : nullptr) {}
  UnknownFields(UnknownFields&& other) noexcept : bytes(std::exchange(other.bytes, nullptr)) {}
  UnknownFields& operator=(UnknownFields other) noexcept {
    std::swap(bytes, other.bytes);
    return *this;
  }
  ~UnknownFields() { delete bytes; }

  std::string_view Bytes() const { return bytes ? std::string_view(*bytes) : std::string_view(); }
  void Append(std::string_view field) {
    if (!bytes) bytes = new std::string;
    bytes->append(field);
  }

 private:
  std::string* bytes = nullptr;
};
