/*
 * Drives a single toggle of a menu, which passes its id to the callback that SetItem was given.
 */
#include "features/equipment/filters/CategoryProp.h"

#include "features/equipment/Events.h"
#include "framework/events/EventManager.h"

static Class<CategoryProp> categoryPropEntry{"CategoryProp"};

void CategoryProp::OnCreate() { On(CommonEvent::On_Equip_Category_Reset, &CategoryProp::OnCategoryReset); }

void CategoryProp::SetItem(int id, const std::string& name, Clicked clicked) {
  itemId = id;
  text = name;
  onClick = std::move(clicked);
  toggle->SetQuiet(false);
}

void CategoryProp::SetOrderItem(int id, const std::string& name, Clicked clicked) {
  SetItem(id, name, std::move(clicked));
  // Exempts the entry from the reset event, which therefore clears filters only.
  isOrder = true;
}

// The lists are empty already, so nobody is told.
void CategoryProp::OnCategoryReset() {
  if (!isOrder) toggle->SetQuiet(false);
}

void CategoryProp::OnToggleClick(bool isOn) {
  // An order stays silent when switched off, while a filter reports both changes.
  if (isOn || !isOrder) onClick(itemId);
}
