/*
 * Gives out the history file of each conversation and now and then shortens the files on the disk.
 * Files are opened by a name below the player's own folder and kept in a map, so a conversation
 * always meets the same ChatFile with its state. The folder depends on who is logged in, while a
 * kept file holds on to its path; Reset therefore has to come between two players.
 */
#include "features/chat/history/ChatFileManager.h"

#include "base/Log.h"
#include "base/Parse.h"
#include "data/player/PlayerData.h"
#include "engine/device/Paths.h"
#include "features/chat/GameInterface.h"
#include "framework/config/GameConfig.h"
#include "framework/storage/DataSave.h"
#include "framework/storage/FileHelper.h"
#include "framework/time/ServerTimerTool.h"

using enum FriendEnum;

std::string ChatFileManager::DirectoryPath() {
  return fmt::format("{}/ChatFile/{}/{}/{}/", ThePaths().persistent, GameConfig::Instance().ChannelId(),
                     GameInterface::GetServerId(), Me().playerId);
}

ChatFile& ChatFileManager::File(const std::string& name, FriendEnum most) {
  // The first call for a name fixes path and limit; later ones get the same object. References
  // stay good while others are added, since a map does not move its entries, but Reset ends them.
  return files.try_emplace(name, DirectoryPath() + name, most).first->second;
}

// The file is named by the bare player id, which ChatMsg::ParseFromeFile reads back from the name.
ChatFile& ChatFileManager::ContacterFile(int64_t playerId) {
  return File(fmt::to_string(playerId), ContacterChatFileReadMsgMaxNum);
}
ChatFile& ChatFileManager::GroupFile(int64_t groupId) {
  // The subfolder keeps group 1001 apart from contact 1001.
  return File(fmt::format("Group/{}", groupId), GroupChatFileReadMsgMaxNum);
}
ChatFile& ChatFileManager::SystemFile() { return File("systemChat", ContacterChatFileReadMsgMaxNum); }

static bool NeedCheckChatFile() {
  constexpr const char* key = "CheckChatFileDate";
  // Milliseconds to whole hours.
  const int64_t hour = ServerTimerTool::ClientJavaTime() / 3'600'000;
  const auto last = text::Parse<int64_t>(DataSave::Instance().GetValue(key, ""));
  // With an interval of 24, a last check at hour 1000 and now hour 1010, the difference of 10
  // skips the check. The absolute value lets a clock that was set far back start one too. Without
  // a readable hour, the check runs.
  if (last && std::abs(hour - *last) < GameInterface::GetTabConfig(CheckChatFileInterval)) return false;
  DataSave::Instance().SetValue(key, fmt::to_string(hour));
  return true;
}

void ChatFileManager::CheckChatFiles() {
  if (!NeedCheckChatFile()) return;
  const auto limit = [](const std::string& folder, FriendEnum most) {
    if (!FileHelper::IsExistDirectory(folder)) return;
    for (const auto& file : FileHelper::GetFileNames(folder))
      ChatFile::LimitFileNumber(file, GameInterface::GetTabConfig(most));
  };
  // The system's notices lie in this folder too and share the contacts' limit, as in SystemFile.
  limit(DirectoryPath(), ContacterChatFileReadMsgMaxNum);
  limit(DirectoryPath() + "Group", GroupChatFileReadMsgMaxNum);
}
