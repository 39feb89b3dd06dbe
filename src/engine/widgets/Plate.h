#pragma once
#include "engine/widgets/Image.h"
#include "engine/widgets/Theme.h"

// A surface of the theme, of any size; its colour dyes it. Given a sprite it shows that instead, undistorted.
//   Ui<Plate> card{this, "card"};      card = isMine ? theme::Paint::Ribbon : theme::Paint::Card;
class Plate : public Image {
 public:
  theme::Paint Paint() const { return paint; }
  void SetPaint(theme::Paint value);
  void SetMain(theme::Paint value) { SetPaint(value); }
  using Image::SetMain;
  void SetRound(bool value);  // as round as its size allows

  void Fill(Quads& quads) override;
  using Image::Fill;

 private:
  Setting<theme::Paint> paint{this, "paint", theme::Paint::Flat};
  Setting<bool> round{this, "round"};
};

// Shrinks what a graphic has filled in to the shape of its picture, in the middle of its area.
void KeepShape(Quads& quads, const Area& area, Vec2 picture);
