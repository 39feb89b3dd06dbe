#include "platform/adverts/AdvertAddress.h"

#include "base/WallClock.h"
#include "data/player/PlayerData.h"
#include "data/settings/DeviceData.h"
#include "engine/device/Digest.h"
#include "framework/config/ConfigureTool.h"
#include "framework/config/GameConfig.h"
#include "network/http/HttpUtil.h"

namespace {
using Gaps = std::initializer_list<std::pair<std::string_view, std::string>>;

// Nothing that fills a gap may end the part of the address that it stands in.
std::string Fill(std::string address, const Gaps& gaps) {
  for (const auto& [gap, value] : gaps) address = text::Replace(address, gap, HttpUtil::Encode(value));
  return address;
}

std::string PlayerId() { return fmt::to_string(Me().playerId); }
std::string ServerId() { return fmt::to_string(Me().serverId); }
std::string ChannelId() { return GameConfig::Instance().ChannelId(); }
std::string ChannelGroup() { return GameConfig::Instance().ChannelGroup(); }

std::string Now() { return fmt::to_string(OnTheWall().Ticks()); }

std::string Proof() {
  const std::string named = fmt::format("{}_{}_{}_{}", ChannelGroup(), ServerId(), PlayerId(), ChannelId());
  return Hex(Md5(named + ConfigureTool::GetData("AdvertSalt")));
}
}

std::string AdvertAddress::ForBrowser(const std::string& address) {
  return Fill(address, {{"<pid>", PlayerId()},
                        {"<sid>", ServerId()},
                        {"<did>", DeviceData::DeviceIdentifier()},
                        {"<channelId>", ChannelId()},
                        {"<random>", Now()},
                        {"<platform>", ChannelGroup()},
                        {"<md5>", Proof()}});
}

std::string AdvertAddress::ForShare(const std::string& address) {
  return Fill(address, {{"<platform>", ChannelGroup()},
                        {"<pid>", PlayerId()},
                        {"<sid>", ServerId()},
                        {"<channelId>", ChannelId()},
                        {"<md5>", Proof()}});
}

std::string AdvertAddress::ForFullScreen(const std::string& address) {
  const std::string device = DeviceData::DeviceIdentifier();
  const std::string proof = Hex(Md5(PlayerId() + ServerId() + device + ConfigureTool::GetData("AdvertPageSalt")));
  return Fill(address,
              {{"<pid>", PlayerId()}, {"<sid>", ServerId()}, {"<did>", device}, {"<md5>", proof}, {"<random>", Now()}});
}
