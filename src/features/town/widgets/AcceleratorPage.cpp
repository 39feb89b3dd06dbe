#include "features/town/widgets/AcceleratorPage.h"

#include "data/player/PlayerData.h"
#include "framework/storage/DataSave.h"
#include "tables/TableConfig.h"
#include "ui/shared_pages/ExplainPage.h"

static PageClass<AcceleratorPage> acceleratorPageEntry{"AcceleratorPage", PopUp};

void AcceleratorPage::DoOpen() {
  QXPage::DoOpen();
  const int speed = Me().gameSpeed;  // the slider's ends may move its value
  slider->SetWhole(true);
  slider->SetMax(std::max(TableConfig::maxValidSpeed, 1));
  slider->SetMin(1);
  slider->SetValue(speed);
  OnSpeedChange(slider->Value());
}

void AcceleratorPage::OnSpeedChange(float speed) {
  Me().gameSpeed = std::max(ToInt<int>(speed), 1);
  SetSpeed();
}

void AcceleratorPage::SetSpeed() {
  const std::string speed = fmt::format("{}", Me().gameSpeed);
  currSpeed = speed;
  DataSave::Instance().SetValue(fmt::format("{}_GameSpeed", Me().playerId), speed);
}

void AcceleratorPage::OnClickDesc() { OpenPage("ExplainPage", ExplainPageParam{.type = ExplainType::GameSpeed}); }
