#include "network/transport/ByteBuffer.h"

#include "base/Log.h"

void ByteBuffer::AddWriteIndex(size_t count) {
  if (count > GetRemainCapacity()) {
    Log::Error("byte buffer error write index overlapped capacity!!!");
    count = GetRemainCapacity();
  }
  writeIndex += count;
}

void ByteBuffer::AddReadIndex(size_t count) {
  if (count > GetReadableCount()) {
    Log::Error("byte buffer error read index large than write index!!!");
    count = GetReadableCount();
  }
  readIndex += count;
}

void ByteBuffer::RemoveReadedBytes() {
  if (readIndex == 0) return;
  std::memmove(data.get(), data.get() + readIndex, GetReadableCount());
  writeIndex -= readIndex;
  readIndex = 0;
}
