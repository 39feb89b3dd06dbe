#pragma once
#include <functional>
#include <vector>

// Holds registrations of any kind and undoes each once when it ends, the last one first.
class Scope {
 public:
  Scope() = default;
  Scope(const Scope&) = delete;
  Scope& operator=(const Scope&) = delete;
  ~Scope() { End(); }

  void Add(std::function<void()> undo) { undos.push_back(std::move(undo)); }

  // The scope can be used again afterwards. What an undo adds ends with it too.
  void End() {
    while (!undos.empty()) {
      auto undo = std::move(undos.back());
      undos.pop_back();
      undo();
    }
  }
  bool IsEmpty() const { return undos.empty(); }

 private:
  std::vector<std::function<void()>> undos;
};
