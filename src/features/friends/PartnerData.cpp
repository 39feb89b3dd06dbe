#include "features/friends/PartnerData.h"

#include "network/Talk.h"
#include "protocol/partner.h"

static const LoginDataEntry<PartnerData> partnerDataEntry;

void PartnerData::CSEnterPartner() {
  NOT_BUILT("the page of partners, which the reply opens");
  Ask(msg::CSEnterPartner{});
}
