/*
 * Declares the pop-up about a fortress and the card that it repeats for each ship inside. The page
 * is opened with a handle to the fortress and passes each card a ship, which the card reads during
 * SetData and does not keep.
 */
#pragma once
#include "engine/widgets/Slider.h"
#include "features/union_fight/units/UnionFightFortress.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

class UnionFightPlayer;

struct PointInfoUIParam {
  Handle<UnionFightFortress> Fortress;
};

// A ship that lies in a fortress.
class PointPlayerInfoCell : public Component {
 public:
  void SetData(const UnionFightPlayer& ship);

 private:
  Ui<GroupSpriteKit> m_PlayerIconBg{this, "m_PlayerIconBg"};
  Ui<TextureKit> m_PlayerShipIcon{this, "m_PlayerShipIcon"};
  Ui<Text> m_PlayerName{this, "m_PlayerName"}, m_PlayerPower{this, "m_PlayerPower"};
  Ui<Slider> m_PlayerHp{this, "m_PlayerHp"};
};

// What a fortress is, and who lies in it right now.
class PointInfoUI : public QXPage {
 public:
  using Parameter = PointInfoUIParam;
  // Gives the own base of a still fight as the fortress to show.
  static Parameter Sample();
  void DoOpen() override;

 private:
  // Takes the id of the detail row that was found for the fortress's type, not the type itself or
  // the fortress's uid.
  void SetFortressDescription(int fortressDetailId, int level);

  Ui<Text> m_fortressName{this, "m_fortressName"}, m_fortressDescription{this, "m_fortressDescription"};
  Ui<Text> m_shipNum{this, "m_shipNum"};
  Cell<PointPlayerInfoCell> m_player{this, "m_player"};
};
