/*
 * Checks music, sound effects and delayed play operations by the record of clips that were
 * started, in order. Loading takes frames, so a request shows in the record only after some have
 * run, and what is asked for in between can replace or cancel it. The later fixture builds on the
 * first and adds the manager that joins loading, delay, playing and release into one operation,
 * with notices at its start and end.
 */
#include "assets/AssetManager.h"
#include "base/Clock.h"
#include "framework/audio/AudioTool.h"
#include "framework/audio/CommonAudioManager.h"
#include "framework/storage/DataSave.h"
#include "framework/time/TimerManager.h"
#include "kit/game/GivenAssets.h"
#include "kit/Play.h"

namespace {
// Sounds that are missing are stand-ins: a second of silence.
struct Audio : Play {
  AudioTool& tool = AudioTool::Instance();
  AudioManager& manager = AudioManager::Instance();
  void SetUp() override {
    GivenAssets();
    MakeNode("GameMain");
    TimerManager::Instance().Init();
    tool.InitAudio();
  }
  std::vector<std::string> Played() {
    std::vector<std::string> names;
    for (const auto& sound : TheSounds().Recent()) names.push_back(sound.clip);
    return names;
  }
  int Ended() const { return ended; }
  SoundEnd CountEnd() {
    return [this] { ++ended; };
  }
  int ended = 0;
};
using Names = std::vector<std::string>;
}

// A name with a comma means the first clip once, then the second in a loop. When the first has
// ended, the full name shrinks from both to "harbour" alone.
TEST_F(Audio, PlaysAPreludeOnceAndThenTheMusicForEver) {
  tool.LoadAndPlayBackgroundMusic("harbour_intro,harbour");
  Advance(0.5);
  EXPECT_EQ(tool.GetCurrentBackgroundAudio(), "harbour_intro");
  EXPECT_EQ(tool.GetCurrentBackgroundAudioFullName(), "harbour_intro,harbour");
  Advance(5);
  EXPECT_EQ(Played(), (Names{"harbour_intro", "harbour"}));
  EXPECT_EQ(tool.GetCurrentBackgroundAudioFullName(), "harbour");
  EXPECT_TRUE(tool.IsPlayingBackgroundMusic());
}

TEST_F(Audio, FollowsTheSwitchesOfThePlayer) {
  tool.LoadAndPlayBackgroundMusic("harbour");
  Frames(3);
  tool.SetIsBackgroundMusicOpen(false);
  EXPECT_FALSE(tool.IsPlayingBackgroundMusic());
  EXPECT_EQ(DataSave::Instance().GetValue("AudioBackgound", ""), "0");
  tool.SetIsBackgroundMusicOpen(true);
  Frames(3);
  EXPECT_TRUE(tool.IsPlayingBackgroundMusic());

  tool.SetIsAudioEffectOpen(false);
  // With effects off a sound counts as loaded even if nobody has loaded it, and playing one leaves
  // no trace. The second harbour below is the music starting again after its switch.
  EXPECT_TRUE(tool.IsAudioUILoaded("never"));
  tool.LoadAndPlayAudioUI("click");
  Frames(3);
  EXPECT_EQ(Played(), (Names{"harbour", "harbour"}));
}

TEST_F(Audio, PlaysTheMusicThatWasAskedForLast) {
  tool.SetIsBackgroundMusicOpen(false);
  tool.LoadAndPlayBackgroundMusic("harbour");
  tool.LoadAndPlayBackgroundMusic("sea");
  tool.SetIsBackgroundMusicOpen(true);
  Frames(3);
  EXPECT_EQ(Played(), Names{"sea"}) << "also where it was asked for while music was off";
  tool.LoadAndPlayBackgroundMusic("tavern");
  tool.LoadAndPlayBackgroundMusic("sea");  // who has turned back at the door
  Frames(3);
  EXPECT_EQ(Played(), (Names{"sea", "sea"}));
}

TEST_F(Audio, DropsWhatIsTooMuchAtOnce) {
  const auto clip = AssetManager::Instance().LoadAssetImmediately<AudioClip>("audio/hit");
  // Five fit on this channel at once. The other two are dropped without an end callback, so seven
  // requests give five ends.
  for (int i = 0; i < 7; ++i) manager.PlayClipDirect(CHANNEL_TYPE_UI_2, clip, false, {}, CountEnd());
  EXPECT_EQ(Played().size(), 5u);
  Advance(1.1);
  EXPECT_EQ(Ended(), 5);
  manager.PlayClipDirect(CHANNEL_TYPE_UI_2, clip, false);
  EXPECT_EQ(manager.Channel(CHANNEL_TYPE_UI_2).CurPlayingCount(), 1);
}

TEST_F(Audio, LoadsASoundOnceForAllWhoAskForIt) {
  tool.PlayAudioEffect("hit");  // nobody has loaded it
  tool.LoadAndPlayAudioEffect("hit", 2);
  tool.LoadAndPlayAudioEffect("hit", 2);
  Names loaded;
  tool.LoadAudioEffect("hit", [&](const std::string& name, bool ok) { loaded.push_back(name + (ok ? "+" : "-")); }, 2);
  Frames(3);
  EXPECT_EQ(Played(), Names{"hit"});
  EXPECT_EQ(loaded, Names{"audio/hit+"});
  // Three loads were asked for, so three unloads are needed: the sound stays loaded until the last
  // of them.
  for (int i = 0; i < 3; ++i) {
    EXPECT_TRUE(tool.IsAudioEffectLoaded("hit"));
    tool.UnloadAudio("hit");
  }
  EXPECT_FALSE(tool.IsAudioEffectLoaded("hit"));
  EXPECT_FALSE(AssetManager::Instance().IsAssetLoaded("audio/hit"));
}

struct PlayOperations : Audio {
  CommonAudioManager& sounds = CommonAudioManager::Instance();
  void SetUp() override {
    Audio::SetUp();
    sounds.Init();
  }
  Names told;
  CommonAudioManager::Notice Note(const char* what) {
    return [=, this] { told.push_back(what); };
  }
};

TEST_F(PlayOperations, StartAfterTheirDelayAndLetGoOfTheSound) {
  sounds.PreloadAudio("audio/voice/a", CHANNEL_TYPE_UI);
  // The start notice comes at once, before the delay of one second. The clip follows after 1
  // second and ends at about 2, and the release of its asset is checked four seconds later.
  const auto operation = sounds.PlayAudio("audio/voice/a", CHANNEL_TYPE_UI, 1, 0, {}, Note("start"), Note("end"));
  Advance(0.5);
  EXPECT_EQ(told, Names{"start"});
  EXPECT_TRUE(Played().empty());
  Advance(1);
  EXPECT_EQ(Played(), Names{"a"});
  Advance(1);
  EXPECT_EQ(told, (Names{"start", "end"}));
  Advance(4);
  EXPECT_TRUE(operation->IsDone());
  EXPECT_FALSE(AssetManager::Instance().IsAssetLoaded("audio/voice/a"));
}

TEST_F(PlayOperations, MayBeStopped) {
  const auto loading = sounds.PlayAudio("audio/voice/a", CHANNEL_TYPE_UI, 0, 0, {}, Note("start"), Note("end"));
  Frames(1);
  loading->Stop();
  const auto playing = sounds.PlayAudio("audio/voice/b", CHANNEL_TYPE_UI, 0, 0.5f, {}, {}, Note("b ended"));
  Frames(6);
  // Stopping twice gives one end notice. The operation stopped while loading gives neither a start
  // nor an end.
  playing->Stop();
  playing->Stop();
  EXPECT_EQ(told, Names{"b ended"});
  EXPECT_FALSE(manager.Channel(CHANNEL_TYPE_UI).IsPlaying());
  sounds.RetainAudio("audio/voice/c", CHANNEL_TYPE_UI);
  // The switch must not lose the retained sound: it can still be released, but only once.
  tool.SetIsAudioEffectOpen(false);
  EXPECT_TRUE(sounds.ReleaseAudio("audio/voice/c"));
  EXPECT_FALSE(sounds.ReleaseAudio("audio/voice/c"));
}

TEST_F(PlayOperations, PutTheMusicBack) {
  sounds.PlayBgm("harbour");
  Frames(3);
  sounds.SaveBgm();
  sounds.PlayBgm("storm");
  // Asking twice for the same music starts it once, so storm appears a single time. BGM_DEFAULT
  // then returns to what SaveBgm kept, harbour.
  sounds.PlayBgm("storm");
  Frames(3);
  sounds.PlayBgm(CommonAudioSpecialNames::BGM_DEFAULT);
  Frames(3);
  EXPECT_EQ(Played(), (Names{"harbour", "storm", "harbour"}));
  for (const char* silence : {CommonAudioSpecialNames::BGM_STOP, CommonAudioSpecialNames::BGM_PAUSE}) {
    sounds.PlayBgm(silence);
    EXPECT_FALSE(tool.IsPlayingBackgroundMusic());
    sounds.RestoreBgm();
    Frames(3);
    EXPECT_TRUE(tool.IsPlayingBackgroundMusic());
  }
  sounds.UnInit();
  sounds.PlayBgm("harbour");
  EXPECT_EQ(sounds.PlayAudio("audio/voice/a", CHANNEL_TYPE_UI), nullptr);
}
