#pragma once
#include <memory>
#include <string_view>

// Where received bytes collect until whole frames can be cut from them. It never grows.
class ByteBuffer {
 public:
  explicit ByteBuffer(size_t capacity) : data(new char[capacity]), capacity(capacity) {}

  size_t ReadIndex() const { return readIndex; }
  size_t WriteIndex() const { return writeIndex; }
  size_t GetReadableCount() const { return writeIndex - readIndex; }
  size_t GetRemainCapacity() const { return capacity - writeIndex; }

  std::string_view Readable() const { return {data.get() + readIndex, GetReadableCount()}; }
  char* Free() { return data.get() + writeIndex; }  // room for GetRemainCapacity() bytes

  void AddWriteIndex(size_t count);
  void AddReadIndex(size_t count);
  void RemoveReadedBytes();  // makes room by moving the unread bytes to the start

 private:
  std::unique_ptr<char[]> data;
  size_t capacity;
  size_t readIndex = 0, writeIndex = 0;
};
