/*
 * Shows an amount beside its currency icon, either one handed over or the union's own stock from
 * UnionData; Refresh by type writes the number alone.
 */
#include "features/union/UnionRes.h"

#include "data/union/UnionData.h"

static Class<UnionRes> unionResEntry{"UnionRes"};

void UnionRes::Refresh(const msg::ItemBase& data) {
  node.SetActive(true);
  resNumText = int64_t{data.num};
  resIcon = UnionData::GetCurrencyIconName(data.type);
}

void UnionRes::GetUnionRes(msg::UnionCurrencyType type) {
  node.SetActive(true);
  Refresh(type);
  resIcon = UnionData::GetCurrencyIconName(type);
}

void UnionRes::Refresh(msg::UnionCurrencyType type) { resNumText = Data<UnionData>().GetUnionRes(type); }
