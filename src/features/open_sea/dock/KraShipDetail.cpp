/*
 * Fills the dock's detail panel from one ship: her name, fuel, properties in pairs and first
 * skill. SetShipDetail keeps the shared ship and calls the two Update methods. These read from her
 * again, so the page can call them alone when her data changes.
 */
#include "features/open_sea/dock/KraShipDetail.h"

#include "features/open_sea/SeaAreaManager.h"
#include "features/open_sea/windows/WindowArgs.h"
#include "queries/TableSeaAreaBlo.h"
#include "queries/TableShipBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"
#include "ui/pictures/ShowPicture.h"

static Class<KraShipPropBar> kraShipPropBarEntry{"KraShipPropBar"};
static Class<KraShipSkill> kraShipSkillEntry{"KraShipSkill"};
static Class<KraShipDetail> kraShipDetailEntry{"KraShipDetail"};

void KraShipPropBar::SetPropBar(const msg::ShipPropValue* prop1, const msg::ShipPropValue* prop2, bool showBackground) {
  const auto show = [](Ui<Text>& name, Ui<Text>& value, const msg::ShipPropValue* prop) {
    // A missing property hides its texts, so a reused bar doesn't show the former ship's.
    name.SetActive(prop);
    value.SetActive(prop);
    if (!prop) return;
    const auto* row = TableShipBlo::GetShipProp(prop->shipPropType);
    name = row ? std::string(row->propName) : "";
    value = fmt::format("{}", +prop->propValue);
  };
  show(propName1, propValue1, prop1);
  show(propName2, propValue2, prop2);
  middleSpr.SetActive(prop1 && prop2);
  bgSpr.SetActive(showBackground);
}

void KraShipSkill::InitSkill(const TableSeaAreaShipSkill& skill) {
  ShowPicture(*skillIcon, TextureType::SKILL, skill.skillIcon);
  skillNameText = std::string(skill.skillName);
  skillDesText = std::string(skill.skillDesc);
}

void KraShipDetail::SetShipDetail(const std::shared_ptr<ShipData>& ship) {
  m_shipData = ship;
  if (const auto* row = TableSeaAreaBlo::GetKraShipDataById(ship->shipId)) shipName = std::string(row->desc);
  UpdateShipEnergy();
  UpdateShipPropBar();
  const auto skills = TableShipBlo::GetSeaAreaShipSkillByShipId(ship->shipId);
  // There is room for the first skill alone; a ship with none hides the panel, as there is no
  // skills[0] to read.
  kraShipSkill.SetActive(!skills.empty());
  if (!skills.empty()) kraShipSkill->InitSkill(*skills[0]);
}

void KraShipDetail::UpdateShipEnergy() {
  if (!m_shipData) return;
  const double most = m_shipData->GetShipPropStr(msg::ShipPropEnum::A_WAREHOUSH);
  // No capacity gives an empty bar instead of a division by zero; 30 of 120 fills it to 0.25.
  energy = most > 0 ? static_cast<float>(m_shipData->leftEnergy / most) : 0;
  energyText = fmt::format("{}/{}", m_shipData->leftEnergy, most);
}

void KraShipDetail::UpdateShipPropBar() {
  if (!m_shipData) return;
  const auto& props = m_shipData->propList;
  std::vector<size_t> rows;
  // Holds the index of the first property in each bar: five properties give 0, 2 and 4, and the
  // last bar gets null for its second.
  for (size_t i = 0; i < props.size(); i += 2) rows.push_back(i);
  kraShipPropBar.Show(rows, [&](KraShipPropBar& bar, size_t i) {
    // The remainder gives the background to every second bar: 2 and 6 have it, 0 and 4 don't.
    bar.SetPropBar(&*props[i], i + 1 < props.size() ? &*props[i + 1] : nullptr, i % 4 == 2);
  });
}

void KraShipDetail::BuyFuel() {
  if (!m_shipData) return;
  if (!m_shipData->IsGet()) return Tip(T("KraShipNoGetText"));
  if (const auto* ship = SeaAreaManager::Instance().GetKraShipDataByGuid(m_shipData->guid))
    OpenPage("MessageBoxBuyOil", BuyOilParam{.shipGuid = m_shipData->guid, .leftTimes = ship->leftTimes});
}
