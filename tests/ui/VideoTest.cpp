/*
 * Checks when a video starts and silences the music, and how two recruit views reflect the data
 * handed to them. The video test steps through waiting, playing and stopping, since the music may
 * pause only once a picture is really running. The other tests give the same view new data, to
 * show that nothing of the old remains.
 */
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "features/recruit/video/VideoRecruitBuyPage.h"
#include "features/recruit/video/VideoRecruitNetwork.h"
#include "features/recruit/video/VideoRecruitState.h"
#include "framework/audio/AudioTool.h"
#include "kit/game/Paged.h"
#include "kit/game/Pictured.h"
#include "protocol/gift.h"
#include "ui/video/VideoManager.h"

namespace {
struct Video : Paged {};

TEST_F(Video, PlaysOnceItIsReadyAndKeepsTheMusicPaused) {
  const std::string file = ThePaths().Package() + "/builtin.ab";  // any file that is there
  auto& audio = AudioTool::Instance();
  audio.InitAudio();
  audio.LoadAndPlayBackgroundMusic("harbour");
  auto& video = MakeNode("video").Add<VideoManager>();
  const auto& player = *video.node.GetBelow<VideoPlayer>();

  video.Play("nowhere");
  video.Play(file);  // while the other is awaited
  Frames(5);
  // Five frames are too few for the video to be ready, and until then the music must go on.
  EXPECT_FALSE(player.IsPlaying());
  EXPECT_TRUE(audio.IsPlayingBackgroundMusic());

  video.Stop();
  // Without a path, Play takes up the file named before.
  video.Play();
  Advance(1.2);
  EXPECT_TRUE(player.IsPlaying());
  EXPECT_TRUE(video.node.GetBelow<RawImage>()->Texture());
  EXPECT_FALSE(audio.IsPlayingBackgroundMusic());

  video.Stop();
  audio.PauseBackgroundMusic(false);
  // As long as the start took above, so a start left over from before Stop would show itself by
  // pausing the music again.
  Advance(1.2);
  EXPECT_TRUE(audio.IsPlayingBackgroundMusic());
  // The audio tool is a shared instance, so its music would otherwise run on after this test.
  audio.ClearAudio();
}

TEST_F(Video, TheGiftPageShowsOnlyTheGiftsOfThisOpening) {
  using Gifts = VideoRecruitBuyPage::Gifts;
  OpenPage("VideoRecruitBuyPage", Gifts(3, msg::ActivityGiftInfo{}));
  Page& page = *PageManager::Instance().CurrentPage();
  // The closed page stays in memory and is opened again with its three old items. Two gifts must
  // then give two items, neither three nor five.
  page.SetAlwaysInMemory(true);
  Frames(2);
  KeepPicture("gift_page");
  Press("VideoRecruitBuyPage/close");
  EXPECT_FALSE(page.IsOpen());
  OpenPage("VideoRecruitBuyPage", Gifts(2, msg::ActivityGiftInfo{}));
  Frames(2);
  EXPECT_EQ(page.node.GetAllBelow<RechargeGiftItemNew>().size(), 2u);
}

TEST_F(Video, TheRecruitStripShowsWhatWasReached) {
  auto& strip = MakeNode("strip").Add<VideoRecruitState>();
  strip.Open();
  // State 1 lights the upper mark and states 2 and 3 light both. 0 comes last so that marks
  // already lit have to go out again.
  for (const auto& [state, first, second] :
       {std::tuple{1, true, false}, {2, true, true}, {3, true, true}, {0, false, false}}) {
    VideoRecruitNetwork::Instance().SC_Refresh(msg::RecruitInfo{.videoItem = {msg::VideoRecruitItem{.state = state}}});
    strip.SC_RefreshUI();
    EXPECT_EQ(strip.upLine->got->Active(), first) << state;
    EXPECT_EQ(strip.downLine->got->Active(), second) << state;
  }
}
}
