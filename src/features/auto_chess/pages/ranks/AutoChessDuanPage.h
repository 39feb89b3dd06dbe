#pragma once
#include "engine/widgets/Slider.h"
#include "features/auto_chess/panels/GradeScoreSlider.h"
#include "framework/effects/CommonEffectManager.h"
#include "protocol/auto_chess.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

class Renderer;
struct TableAutoChessGrade;

// What a match did to the player's score: it runs up or down, into the next grade or the one before. The list of all
// who played follows when it closes.
class AutoChessDuanPage : public QXPage {
 public:
  static constexpr auto Intended = "fight";  // what was won is counted once more
  static void Sample();
  static std::deque<SliderData> Stretches(const msg::SCAutoChessScoreChange& change);

  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void ShowStart(const TableAutoChessGrade& before);
  void SetGradeInfo(const TableAutoChessGrade& grade, int position, int span);
  void ShowPosition(int position, int span);
  void TakeRing(Node* played);
  void FillRing(float share);
  Routine RunScore();
  void OnSliderUpdate(float ratio, int value, int backExp, bool isMax);
  void OnSliderEnd(const TableAutoChessGrade* reached, int value, int backExp);

  Ui<Text> title{this, "title"}, subGrade{this, "subGrade"}, rangExp{this, "rangExp"}, curExp{this, "curExp"};
  Ui<Text> maxText{this, "maxText"};
  Ui<Slider> bar{this, "bar"};
  Ui<TextureKit> gradImage{this, "gradImage"};
  Ui<GroupSpriteKit> gradTitleImage{this, "gradTitleImage"};
  Ui<Node> MaxRoot{this, "MaxRoot"}, NormalRoot{this, "NormalRoot"};
  Ui<Node> effectRoot{this, "effectRoot"}, duanWeiRoot{this, "duanWeiRoot"};
  Setting<float> delateDuanChangeEffectTime_0{this, "delateDuanChangeEffectTime_0", 1.f};
  Setting<float> delateEffectTime_1{this, "delateEffectTime_1", 1.f};

  msg::Ref<msg::SCAutoChessScoreChange> data;
  CommonEffectManager::Effect effect, duanEffect;
  Handle<Renderer> ring;  // of the effect; its material shows how much of the grade is done
  float ringFill = 0;
};
