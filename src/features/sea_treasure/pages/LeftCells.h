/*
 * Declares the cells for choosing a hero or the ship. The owner gives a cell its id and a
 * callback, a click on the card runs the callback, and the owner clears the marks of the other
 * cells.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "ui/pictures/TextureKit.h"

// A hero of the crew, at the left edge.
class LeftHeroCell : public Component {
 public:
  // May be called again on the same cell to show another hero; the mark is left as it was.
  void SetHeroCell(int hero, Callback<void(LeftHeroCell&)> act);
  void SetSelectIamge(bool isSelected) { selectIamge.SetActive(isSelected); }
  int GetHeroId() const { return heroId; }

 private:
  // Hands over the cell and not just the id, so the owner can mark it and find its slot.
  void SelectHero() { clickAct(*this); }

  Ui<Button> card{this, "card", &LeftHeroCell::SelectHero};
  Ui<TextureKit> heroHead{this, "heroHead"};
  Ui<Node> selectIamge{this, "selectIamge"};
  Callback<void(LeftHeroCell&)> clickAct;
  int heroId = 0;
};

// The ship, below her crew.
class LeftShipCell : public Component {
 public:
  void SetShipCell(int ship, Callback<void(int)> act);
  void SetSelectIamge(bool isSelected) { selectIamge.SetActive(isSelected); }
  int GetShipId() const { return shipId; }

 private:
  void SelectShip();

  Ui<Button> card{this, "card", &LeftShipCell::SelectShip};
  Ui<TextureKit> shipHead{this, "shipHead"};
  Ui<Node> selectIamge{this, "selectIamge"};
  // Gets the ship's id alone, as there is one ship and no slot to find.
  Callback<void(int)> clickAct;
  int shipId = 0;
};
