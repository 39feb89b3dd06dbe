#pragma once
#include <string>

#include "framework/core/Singleton_Plano.h"

// The client's configuration with its types, and the versions of the content that it has downloaded.
class GameConfig : public Singleton_Plano<GameConfig> {
 public:
  static inline int AuditTag = 0;  // 1 hides what a store's reviewers shall not see

  std::string Platform() const;  // a code, part of other keys
  std::string AppVersion() const;
  std::string ServerAddress() const { return OfPlatform("ServerAddress_"); }
  std::string ServerAlternateAddress() const { return OfPlatform("AlternateAddress_"); }
  bool IsFull() const { return OfPlatform("FullPackage_") == "true"; }
  std::string PlatformName() const { return OfPlatform("PlatformName"); }
  std::string ChannelGroup() const { return OfPlatform("ChannelGroup_"); }
  std::string ChannelId() const;

  // Remembered on this device. The two of the content read 0 after a change of the application's major version.
  std::string PreAppVersion() const;
  void SetPreAppVersion(const std::string& value);
  int ResVersion() const { return ContentVersion("ResVersion"); }
  void SetResVersion(int value) { SetContentVersion("ResVersion", value); }
  int DataVersion() const { return ContentVersion("DataVersion"); }
  void SetDataVersion(int value) { SetContentVersion("DataVersion", value); }

  bool IsFirstBattleEnter() const;

  bool isDefaultAddress = true;  // else the alternate one is in use

 private:
  std::string OfPlatform(const std::string& key) const;
  int ContentVersion(const char* key) const;
  void SetContentVersion(const char* key, int value);
};
