/*
 * Covers the voice clips: how file ids become paths inside the cache folder, how an index links
 * clip names to share ids, and how queued clips are played in turn.
 */
#include "engine/device/Paths.h"
#include "features/chat/voice/VoicePlay.h"
#include "kit/Play.h"

namespace {
struct Voice : Play {};

TEST_F(Voice, NoFileIdLeadsOutOfTheFolder) {
  auto& files = VoicePlugin::GetInstance().fileUtility;
  const std::string folder = ThePaths().cache + "/Voice/";
  EXPECT_EQ(files.GetDownLoadPath("clip-7.amr"), folder + "clip-7.amr");
  for (const std::string id : {"../../settings", "/etc/passwd", "..", "", "a/b"}) {
    const std::string path = files.GetDownLoadPath(id);
    EXPECT_TRUE(path.starts_with(folder) && !path.substr(folder.size()).contains('/') && !path.contains("..")) << path;
  }
  EXPECT_NE(files.GetDownLoadPath("recordTxt.txt"), folder + "recordTxt.txt") << "the index is no clip";
  files.WriteTxtFile(folder + "133", "share1");
  // Written as it stands, this share id would add an index line of its own, and "evil" would lead
  // to clip 133.
  files.WriteTxtFile(folder + "134", "share,2\n133,evil");
  // A second entry for 133: the name still gives the first share id, while the new one also finds
  // the clip.
  files.WriteTxtFile(folder + "133", "share3");
  EXPECT_EQ(files.GetFileShareIDByName("133"), "share1");
  EXPECT_EQ(files.GetFileNameByShareID("share3"), "133");
  EXPECT_EQ(files.GetFileNameByShareID("evil"), "");
}

TEST_F(Voice, ClipsPlayOneAfterTheOther) {
  auto& player = VoicePlay::Instance();
  const auto playing = [&] { return player.PlayingCallbackData() ? player.PlayingCallbackData()->fileId : ""; };
  for (const char* id : {"a", "b", "a"}) player.PlayRecord(id, {}, 3, {}, false);
  Frames(2);
  EXPECT_EQ(playing(), "a");
  // Stands for the end of the clip, which lets the next one start.
  player.isTaskFinish = true;
  Frames(2);
  EXPECT_EQ(playing(), "b");
  for (int i = 0; i < 40; ++i) player.PlayRecord(fmt::to_string(i), {}, 3, {}, false);
  EXPECT_FALSE(player.PlayTaskQueueContain("b"));
  // With true as last argument the clip starts at once, ahead of those waiting.
  player.PlayRecord("now", {}, 3, {}, true);
  EXPECT_EQ(playing(), "now");
}
}
