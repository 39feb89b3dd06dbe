#pragma once
#include <string>
#include <string_view>

struct TableText;

// The texts that ship with the client. Hundreds of its titles and buttons have keys that only this client asks for:
// where the loaded table is a publisher's and lacks them, these words stay.
struct OwnTexts {
  static void StandBehind(const std::string& table);  // the loaded one, as its file's text

  // The row of the loaded table, else the client's own, or none.
  static const TableText* Find(std::string_view key);
};
