#pragma once
#include "kit/game/Online.h"

// A test that opens pages, with the first scene on the screen and a game server behind it:
//   OpenPage("MailPage"); Frames(1); Press("MailPage/send");
// A page that no file describes is made from its class.
class Paged : public Online {
 protected:
  void SetUp() override;
  void TearDown() override;
  void Draw(std::string_view name);  // for people to look at, where PICTURES names a folder
};

void GivenPages();  // for tests of another kind
