#pragma once
#include <filesystem>
#include <functional>
#include <map>

#include "base/Parse.h"
#include "local_servers/GameServer.h"
#include "protocol/Codec.h"

// What lasts of a player from one start of the client to the next:
//   auto& claimed = Save(server, "achievements", server.Keep(std::set{4}));
// It takes numbers, texts, messages, lists and maps of them, and classes that name their lasting fields, new ones last:
//   auto Saved() { return std::tie(level, heroes); }
class PlayerFile {
 public:
  std::filesystem::path folder;  // of those who are there again tomorrow; none: everybody begins anew

  void Open(int64_t playerId);
  void Forget(int64_t playerId) const;
  bool IsNew() const { return parts.empty(); }

  // Makes the value what it was, if it was kept. It must last until the next file.
  template <class T>
  T& Save(const std::string& name, T& value) {
    const auto old = parts.find(name);
    if (old != parts.end() && !Read(old->second, value)) PutAside(name);
    writers[name] = [&value] { return Text(value); };
    return value;
  }
  void Write();            // if something has changed
  void WriteNowAndThen();  // likewise, so that a client that is killed loses only a moment

 private:
  using Parts = std::map<std::string, std::string>;

  void PutAside(std::string_view what) const;

  // "5:bytes"
  static void AddPart(std::string& out, std::string_view part);
  static bool TakePart(std::string_view& in, std::string_view& part);

  template <class T>
  static std::string Text(const T& value) {
    std::string out;
    const auto add = [&](const auto&... parts) { (AddPart(out, Text(parts)), ...); };
    if constexpr (std::is_enum_v<T> || std::same_as<T, bool>) {
      out = fmt::to_string(static_cast<int64_t>(value));
    } else if constexpr (std::is_arithmetic_v<T>) {
      out = fmt::to_string(value);
    } else if constexpr (std::same_as<T, std::string>) {
      out = value;
    } else if constexpr (msg::Type<T>) {
      out = Codec::Write(value);
    } else if constexpr (requires(T& own) { own.Saved(); }) {
      std::apply(add, const_cast<T&>(value).Saved());
    } else if constexpr (requires { *value; }) {
      if (value) add(*value);
    } else if constexpr (std::ranges::range<T>) {
      for (const auto& each : value) add(each);
    } else {
      std::apply(add, value);
    }
    return out;
  }

  // False where it is no such value, which then stays as it was. Of a class those fields do that can't be read.
  template <class T>
  static bool Read(std::string_view in, T& value) {
    std::string_view part;
    if constexpr (std::is_enum_v<T> || std::same_as<T, bool>) {
      const auto number = text::Parse<int64_t>(in);
      if (number) value = static_cast<T>(*number);
      return number.has_value();
    } else if constexpr (std::is_arithmetic_v<T>) {
      const auto number = text::Parse<T>(in);
      if (number) value = *number;
      return number.has_value();
    } else if constexpr (std::same_as<T, std::string>) {
      value = in;
      return true;
    } else if constexpr (msg::Type<T>) {
      auto message = Codec::Read<T>(in);
      if (message) value = std::move(*message);
      return message.has_value();
    } else if constexpr (requires { value.Saved(); }) {
      const auto read = [&](auto&... fields) {
        return (... & (in.empty() || (TakePart(in, part) && Read(part, fields))));  // a newer class has more of them
      };
      return std::apply(read, value.Saved());
    } else if constexpr (requires { *value; }) {
      std::remove_cvref_t<decltype(*value)> own{};
      const bool isThere = !in.empty();
      if (isThere && !(TakePart(in, part) && Read(part, own))) return false;
      value = isThere ? T(std::move(own)) : T();
      return true;
    } else if constexpr (std::ranges::range<T>) {
      T all;
      while (!in.empty()) {
        Element<std::ranges::range_value_t<T>> each{};
        if (!TakePart(in, part) || !Read(part, each)) return false;
        all.insert(all.end(), std::move(each));
      }
      value = std::move(all);
      return true;
    } else {
      const auto read = [&](auto&... fields) { return (... && (TakePart(in, part) && Read(part, fields))); };
      return std::apply(read, value);
    }
  }

  template <class T>
  struct ElementOf {
    using Type = T;
  };
  template <class Key, class Value>
  struct ElementOf<std::pair<const Key, Value>> {
    using Type = std::pair<Key, Value>;
  };
  template <class T>
  using Element = typename ElementOf<T>::Type;

  std::filesystem::path path;
  Parts parts;
  std::map<std::string, std::function<std::string()>> writers;
  double nextWrite = 0;
};

template <class T>
T& Save(GameServer& server, const std::string& name, T& value) {
  return server.Shared<PlayerFile>().Save(name, value);
}
inline bool IsNew(GameServer& server) { return server.Shared<PlayerFile>().IsNew(); }
