#pragma once
#include <map>

#include "features/chat/history/ChatFile.h"
#include "framework/core/Singleton_Plano.h"

// The histories of one player's chats, in a folder of their own: with each contact, of each group, and the notices of
// the system.
class ChatFileManager : public Singleton_Plano<ChatFileManager> {
 public:
  ChatFile& ContacterFile(int64_t playerId);
  ChatFile& GroupFile(int64_t groupId);
  ChatFile& SystemFile();

  void AddContacterChat(int64_t playerId, std::string_view line) { ContacterFile(playerId).Write(line); }
  void AddGroupChat(int64_t groupId, std::string_view line) { GroupFile(groupId).Write(line); }
  void AddSystemChat(std::string_view line) { SystemFile().Write(line); }

  static std::string DirectoryPath();  // of the player who is logged in
  static void CheckChatFiles();        // now and then cuts the files back to what is shown
  static void Reset() { Instance().files.clear(); }

 private:
  ChatFile& File(const std::string& name, FriendEnum most);
  std::map<std::string, ChatFile> files;
};
