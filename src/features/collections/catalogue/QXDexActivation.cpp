/*
 * Turns a state into visible parts: the button comes with the red point, and exactly one of
 * button, active mark and inactive mark is shown. Derived classes must set m_ID before a press
 * sends it.
 */
#include "features/collections/catalogue/QXDexActivation.h"

#include "data/common/Texts.h"
#include "network/Talk.h"
#include "protocol/collection.h"

using enum ActiveStateType;

void QXDexActivation::SetBtnState(ActiveStateType state) {
  m_ActivateBtn.SetActive(state == TO_ACTIVATE);
  m_IsActive.SetActive(state == ACTIVE);
  m_CantActivate.SetActive(state == UNABLE_TO_ACTIVATE);
  m_RedPoint.SetActive(state == TO_ACTIVATE);
  SetPropTextColor(*m_Property, state);
}

void QXDexActivation::SetPropTextColor(Text& text, ActiveStateType state) {
  text.SetColor(CommonMethod::HexToColor(state == ACTIVE ? "578509FF" : "CE6B1AFF"));
}

void QXDexActivation::Activate() { Ask(msg::CSGetUnitAchievementReward{.id = m_ID}); }
