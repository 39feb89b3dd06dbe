#pragma once
#include "features/player/CaptainTest.h"
#include "features/ships/yard/ShipSceneCtrl.h"
#include "framework/audio/AudioTool.h"
#include "kit/game/Sent.h"

// The sample player in front of a page of the shipyard.
struct Shipyard : CaptainTest {
  void SetUp() override {
    CaptainTest::SetUp();
    AudioTool::Instance().InitAudio();
  }
  void Enter(const std::string& page) {
    Open(page);
    ASSERT_TRUE(Until([] { return FindShown("content"); })) << page;
    Advance(1);
  }
  void SayYes() {
    Advance(0.5);
    Press("MessageBoxWindow/Btns/BtnOK");
    Advance(0.5);
  }
  template <class Cell>
  void Choose(int which) {  // of the shown ones, in their order
    const auto cells = PageManager::Instance().CurrentPage()->node.GetAllBelow<Cell>();
    ASSERT_LT(which, std::ssize(cells));
    Press(*cells[which]);
    Advance(0.5);
  }
  void PressOn(const Node& card, std::string_view part) {
    Press(*card.FindDeep(part));
    Frames(3);
  }
};
