#pragma once
#include <string>
#include <vector>

#include "data/friends/FriendEnum.h"

// The history of one conversation: a line for each message, the newest last. It lies on the disk before the next
// message is handled, so a client that is killed loses one line at most.
class ChatFile {
 public:
  // `most` names the constant that says how many lines are shown again.
  ChatFile(std::string path, FriendEnum most) : path(std::move(path)), most(most) {}

  std::vector<std::string> Read();    // the newest lines; once, as the conversation keeps them
  void Write(std::string_view line);  // its line breaks do not end it
  void Clear();

  static void LimitFileNumber(const std::string& path, int maxLineNumber);  // keeps the newest lines

 private:
  const std::string path;
  const FriendEnum most;
  bool ReadEnough = false;
  bool endsWithLine = false;  // else nobody has looked yet
};
