#pragma once
#include <bit>
#include <cstdint>
#include <cstring>
#include <functional>
#include <string_view>
#include <vector>

#include <fmt/format.h>

// A number or a text that rows are looked up by; never equal across the two.
struct TableKey {
  TableKey(int64_t number) : number(number) {}
  TableKey(std::string_view text) : text(text.data()), number(text.size()) {}

  bool operator==(const TableKey& other) const {
    return number == other.number &&
           (text == other.text || (text && other.text && std::memcmp(text, other.text, number) == 0));
  }
  uint32_t Hash() const {
    uint64_t hash = number;
    if (text && number >= 8) {
      for (int64_t at = 0; at < number - 8; at += 8) hash = Mixed(hash ^ Bytes<uint64_t>(at));
      hash ^= Bytes<uint64_t>(number - 8);
    } else if (text && number >= 4) {
      hash ^= uint64_t{Bytes<uint32_t>(0)} << 32 | Bytes<uint32_t>(number - 4);
    } else if (text && number > 0) {
      hash ^= uint64_t{Bytes<uint8_t>(0)} << 40 | uint64_t{Bytes<uint8_t>(number / 2)} << 24 |
              Bytes<uint8_t>(number - 1) << 8;
    }
    return static_cast<uint32_t>(Mixed(hash));
  }

  const char* text = nullptr;
  int64_t number;  // of a text, its length

 private:
  static uint64_t Mixed(uint64_t bits) {  // both halves of the product, so that every bit counts everywhere
    const auto product = static_cast<unsigned __int128>(bits ^ 0xA0761D6478BD642F) * 0xE7037ED1A0B428DB;
    return static_cast<uint64_t>(product >> 64) ^ static_cast<uint64_t>(product);
  }
  template <class T>
  T Bytes(int64_t at) const {
    T bytes;
    std::memcpy(&bytes, text + at, sizeof bytes);
    return bytes;
  }
};

// The key of two numbers, or of two texts.
inline int64_t Joined(int first, int second) { return int64_t{first} << 32 | static_cast<uint32_t>(second); }
inline fmt::memory_buffer Joined(std::string_view first, std::string_view second) {
  fmt::memory_buffer joined;  // allocates nothing as long as the texts are short
  fmt::format_to(std::back_inserter(joined), "{}|{}", first, second);
  return joined;
}
inline std::string_view View(const fmt::memory_buffer& text) { return {text.data(), text.size()}; }

// Finds what was stored for a key: one array, probed in order, at most half full.
class KeyTable {
 public:
  static constexpr uint32_t None = ~0u;

  explicit KeyTable(size_t keys = 0) : slots(std::bit_ceil(keys * 2 + 2)) {}

  uint32_t Find(TableKey key) const { return slots[Place(key, key.Hash())].value; }

  void Set(TableKey key, uint32_t value) {
    const uint32_t hash = key.Hash();
    Slot& slot = slots[Place(key, hash)];
    const bool isNew = slot.value == None;
    slot = {key, hash, value};
    if (isNew && ++size * 2 > slots.size()) Grow();
  }

 private:
  struct Slot {
    TableKey key = 0;
    uint32_t hash = 0;
    uint32_t value = None;
  };

  size_t Place(const TableKey& key, uint32_t hash) const {
    const size_t mask = slots.size() - 1;
    size_t place = hash & mask;
    while (slots[place].value != None && (slots[place].hash != hash || slots[place].key != key))
      place = (place + 1) & mask;
    return place;
  }

  void Grow() {
    std::vector<Slot> old(slots.size() * 2);
    old.swap(slots);
    for (const Slot& slot : old) {
      if (slot.value != None) slots[Place(slot.key, slot.hash)] = slot;
    }
  }

  std::vector<Slot> slots;
  size_t size = 0;
};
