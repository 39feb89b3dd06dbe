#include "protocol/MessageClass.h"

#include "protocol/Families.h"

namespace {
// Allocates what is asked for and room behind it, whose start it tells.
template <class T>
struct WithTail {
  using value_type = T;
  size_t tailSize;
  char** tail;

  WithTail(size_t tailSize, char** tail) : tailSize(tailSize), tail(tail) {}
  template <class U>
  WithTail(const WithTail<U>& other) : tailSize(other.tailSize), tail(other.tail) {}

  T* allocate(size_t count) {
    constexpr size_t alignment = alignof(std::max_align_t);
    size_t head = (count * sizeof(T) + alignment - 1) / alignment * alignment;
    char* memory = static_cast<char*>(::operator new(head + tailSize));
    *tail = memory + head;
    return reinterpret_cast<T*>(memory);
  }
  void deallocate(T* memory, size_t) { ::operator delete(memory); }
  bool operator==(const WithTail&) const { return true; }
};

// Objects of one class, side by side in the memory behind this.
struct Block {
  const MessageClass& type;
  char* objects = nullptr;
  size_t count = 0;

  explicit Block(const MessageClass& type) : type(type) {}
  Block(const Block&) = delete;
  ~Block() {
    for (; count > 0; count--) type.operations.destroy(objects + (count - 1) * type.operations.size);
  }
};
}

std::shared_ptr<void> MessageClass::Make(size_t count) const {
  char* objects;
  auto block = std::allocate_shared<Block>(WithTail<Block>(count * operations.size, &objects), *this);
  block->objects = objects;
  for (; block->count < count; block->count++) operations.construct(objects + block->count * operations.size);
  return {std::move(block), objects};
}

const MessageClass* MessageClass::Find(int32_t id) {
  static const auto byId = [] {
    std::vector<const MessageClass*> found;
    for (auto family : messageFamilies) found.insert(found.end(), family.begin(), family.end());
    std::ranges::sort(found, {}, &MessageClass::id);
    return found;
  }();
  auto at = std::ranges::lower_bound(byId, id, {}, &MessageClass::id);
  return at != byId.end() && (*at)->id == id ? *at : nullptr;
}

const EnumerationClass::Member* EnumerationClass::Find(int32_t value) const {
  auto at = std::ranges::lower_bound(members, value, {}, &Member::value);
  return at != members.end() && at->value == value ? &*at : nullptr;
}

const EnumerationClass::Member* EnumerationClass::Find(std::string_view name) const {
  auto at = std::ranges::find(members, name, &Member::name);
  return at != members.end() ? &*at : nullptr;
}
