/*
 * Adds sound to the captain's set-up and lets a test fix how many of an item the player holds.
 */
#pragma once
#include "features/player/CaptainTest.h"
#include "framework/audio/AudioTool.h"
#include "local_servers/state/Player.h"

// The sample player among the games, with sounds.
struct MiniGameTest : CaptainTest {
  void SetUp() override {
    CaptainTest::SetUp();
    AudioTool::Instance().InitAudio();
  }
  void GivenCount(int itemId, int count) {
    auto& me = sample::PlayerOf(server);
    // Taking the whole present count first makes the result exact: with 9 held and 2 wanted, 9 go
    // and 2 come.
    me.Take(sample::Item(itemId, static_cast<int>(me.Count(sample::Item(itemId)))));
    if (count > 0) me.Give(sample::Item(itemId, count));
    Frames(3);
  }
};
