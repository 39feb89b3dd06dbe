/*
 * Declares the jigsaw page and the small components its board is made of. A piece and a treasure
 * know nothing of the page: they report a press through a public callback that their owner fills
 * in. The page's own buttons are bound straight to its members instead. What the server tells
 * comes in through the members that take a message by const reference, and the animations are
 * routines, which can outlast the call that started them.
 */
#pragma once
#include "engine/text/Text.h"
#include "features/mini_games/puzzle/PuzzleData.h"
#include "protocol/shop.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"
#include "ui/texts/TimeLeftLabel.h"
#include "ui/widgets/CoinAddComponent.h"

// A place on the board. The picture shows through once the piece is there.
class PuzzlePiece : public Component {
 public:
  void Show(int piece, bool isThere);
  void SetSelected(bool isSelected) { selectObj.SetActive(isSelected); }
  Routine Burst();
  // Carries no piece number, so whoever sets it must bind the place it stands for.
  Callback<void()> clicked;

 private:
  void Click() { clicked(); }

  Ui<Button> button{this, "button", &PuzzlePiece::Click};
  Ui<Node> cover{this, "cover"}, selectObj{this, "selectObj"}, burst{this, "burst"};
  Ui<Text> code{this, "code"};
};

// What a row, a column or the whole picture is worth.
class PuzzleTreasure : public Component {
 public:
  // Two flags, because a line can be achieved while its reward still waits to be taken.
  void SetTreasureActvie(std::string_view reward, bool isAchieved, bool isTaken);
  Callback<void()> clicked;

 private:
  void Click() { clicked(); }

  Ui<Button> button{this, "button", &PuzzleTreasure::Click};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Node> effect{this, "effect"}, got{this, "got"};
};

// Something on its way to a place of the board, or to the bag of pieces.
class PuzzleFlight : public Component {};

// The jigsaw. What is new since the player last looked flies to its place.
class PuzzlePage : public QXPage {
 public:
  static constexpr auto Intended = "overlap:.caption";  // the word on a line that has just been completed
  static void InitCacheStatic();                        // everything will be new again
  void DoOpen() override;

 private:
  void UpdatePage(const msg::SCPuzzleInfo& told);
  void ShowBoard();
  void ShowCounts();
  void UpdateTreasures();
  void ApplyRowColEffect();
  // Takes the list by value: a routine keeps its own copy of such a parameter, while a reference
  // could dangle once the caller has returned and the routine is still waiting.
  Routine PlayFlyInEffect(std::vector<int> fresh, int toBag);
  Routine Fly(Vec3 target, int piece, float seconds);

  void Gacha(int times);
  // A button calls a member without arguments, so the number of draws is fixed in these two
  // wrappers.
  void GachaOnce() { Gacha(1); }
  void GachaFive() { Gacha(5); }
  void RecvSCGachaResult(const msg::SCGetPuzzleFrag& reply);

  void ShowItemInfo(PuzzleData::Line line, int number);
  // Line and number are passed by value for the same reason as in PlayFlyInEffect: they must
  // survive each wait.
  Routine UseLineReward(PuzzleData::Line line, int number);
  void GetLevelReward();
  void RecvSCLevelReward(const msg::SCPuzzlePassReward& reply);
  void GotoNextChapter();
  Routine GoOn();

  void TriggerExchangePage();
  void UpdateExchangeTab();
  void ClickPiece(int piece);
  void Exchange(int fragType);
  // The kind of fragment is a plain number here: 0 for the spare button and 1 for the joker
  // button.
  void ExchangeSpare() { Exchange(0); }
  void ExchangeJoker() { Exchange(1); }
  void RecvSCPuzzleExchangeAnyFrag(const msg::SCPuzzleExchangeAnyFrag& reply);

  void OpenHelpBox();
  void OpenJigasawBackpackPage();
  void OpenJigasawTaskPage();

  Ui<TextureKit> completePicture{this, "completePicture"};
  // Sized by the constant that also bounds the bag in PuzzleChipPage, where pieces are numbered
  // from 0 to Pieces - 1.
  UiList<PuzzlePiece> pieces{this, "pieces", PuzzleData::Pieces};
  UiList<PuzzleTreasure> rowTreasures{this, "rowTreasures", PuzzleData::MAX_ROW};
  UiList<PuzzleTreasure> colTreasures{this, "colTreasures", PuzzleData::MAX_COL};
  UiList<Node> rowEffects{this, "rowEffects", PuzzleData::MAX_ROW};
  UiList<Node> colEffects{this, "colEffects", PuzzleData::MAX_COL};
  Ui<PuzzleTreasure> levelTreasure{this, "levelTreasure"};
  // A Cell can be copied, so more than one thing can be under way at a time.
  Cell<PuzzleFlight> flight{this, "flight"};

  Ui<Text> showChapter{this, "showChapter"}, gachaPropNum{this, "gachaPropNum"};
  Ui<Text> universalPieceNumTxt{this, "universalPieceNumTxt"}, selectedText{this, "selectedText"};
  Ui<CoinAddComponent> itemAddComp{this, "itemAddComp"};
  Ui<TimeLeftLabel> remainTimeTxt{this, "remainTimeTxt"};
  Ui<Button> gachaOne{this, "gachaOne", &PuzzlePage::GachaOnce}, gachaFive{this, "gachaFive", &PuzzlePage::GachaFive};
  Ui<Button> nextBtn{this, "nextBtn", &PuzzlePage::GotoNextChapter};
  Ui<Button> exchangeBtn{this, "exchangeBtn", &PuzzlePage::TriggerExchangePage};
  Ui<Node> drawTab{this, "drawTab"}, exchangeTab{this, "exchangeTab"}, redPoint{this, "redPoint"};
  Ui<Button> spareBtn{this, "spareBtn", &PuzzlePage::ExchangeSpare};
  Ui<Button> jokerBtn{this, "jokerBtn", &PuzzlePage::ExchangeJoker};
  Ui<Button> backpackPoint{this, "backpackPoint", &PuzzlePage::OpenJigasawBackpackPage};
  Ui<Button> taskBtn{this, "taskBtn", &PuzzlePage::OpenJigasawTaskPage};
  Ui<Button> helpBtn{this, "helpBtn", &PuzzlePage::OpenHelpBox};

  // Starts at -1 because 0 is already a real piece, so zero could not mean that none is chosen.
  int curSelectFragment = -1;  // in the exchange
  bool isPlayFlytoBackpack = true;
  // Keeps hold of a started routine so that it can be stopped, as QTECheckComponent does with its
  // attempts.
  Running flights;
};
