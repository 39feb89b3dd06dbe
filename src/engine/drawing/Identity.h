#pragma once
#include <memory>

// By which the GPU knows what it keeps for an object, and learns that the object is gone. A copy is somebody else.
class Identity {
 public:
  Identity() = default;
  Identity(const Identity&) {}
  Identity(Identity&&) = default;
  Identity& operator=(const Identity&) { return *this = Identity(); }
  Identity& operator=(Identity&&) = default;

  const std::shared_ptr<char>& Token() const { return token ? token : token = std::make_shared<char>(); }

 private:
  mutable std::shared_ptr<char> token;
};
