/*
 * Declares the flag list and its cells. A cell knows only its id and a callback; the page behind
 * the callback keeps the choice until OK.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"
#include "ui/pictures/TextureKit.h"

// One of the flags that the player can sail under.
class FlagCell : public Component {
 public:
  void InitCell(int id, Callback<void(int)> onChosen, bool isCurrent);

 private:
  // Toggles report going off as well, and only going on counts as a choice.
  void OnChoose(bool isOn);

  Ui<TextureKit> m_texture{this, "m_texture"}, m_bgTexture{this, "m_bgTexture"};
  Ui<Node> m_currentFlagMark{this, "m_currentFlagMark"};
  Ui<Toggle> m_selectMark{this, "m_selectMark", &FlagCell::OnChoose};
  int flagId = 0;
  Callback<void(int)> onChosen;
};

class PlayerInfoFlagSubPage : public Component {
 public:
  void Init();
  void Hide() { node.SetActive(false); }

 private:
  // Merely remembers the id, so closing without OK sends nothing.
  void OnFlagClick(int id) { m_selectId = id; }
  void OnOKButtonClick();

  Cell<FlagCell> FlagPrefab{this, "FlagPrefab"};
  Ui<Button> okBtn{this, "okBtn", &PlayerInfoFlagSubPage::OnOKButtonClick};
  Ui<Button> closeBtn{this, "closeBtn", &PlayerInfoFlagSubPage::Hide};
  int m_selectId = -1;  // also the last time's
};
