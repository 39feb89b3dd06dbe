/*
 * Creates and destroys counted records, each laid out as a Head with the object right behind it,
 * so that one is found from the other.
 */
#include "protocol/Ref.h"

#include "protocol/Memory.h"
#include "protocol/MessageClass.h"

namespace msg {
AnyRef::AnyRef(const MessageClass& type) : AnyRef(type, Memory::Make(sizeof(Head) + type.operations.size)) {}

AnyRef::AnyRef(const MessageClass& type, Memory& memory) {
  auto* head = new (memory.Take(sizeof(Head) + type.operations.size)) Head{&type, &memory, 1};
  type.operations.construct(head + 1);
  object = head + 1;
}

void AnyRef::Destroy(Head& head) {
  // Records that end with the one that holds them give their memory back together.
  thread_local Memory* ending = nullptr;
  thread_local size_t ended = 0;
  Memory* memory = head.memory;
  // Reached when destroying an outer record drops one of the same memory. It is only counted,
  // since the outer call still needs the memory and gives back for both.
  if (ending == memory) {
    head.type->operations.destroy(&head + 1);
    ++ended;
    return;
  }
  // A record of other memory may end inside this one, so the outer count is set aside and
  // restored. A record that takes two of its own memory with it gives back 3.
  Memory* outerEnding = std::exchange(ending, memory);
  size_t outerEnded = std::exchange(ended, 0);
  head.type->operations.destroy(&head + 1);
  ending = outerEnding;
  memory->GiveBack(std::exchange(ended, outerEnded) + 1);
}
}
