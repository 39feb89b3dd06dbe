#include "ui/pages/QXPage.h"

// An empty page, which nothing opens.
class SecretPlaceFightDetailPage : public QXPage {};
static PageClass<SecretPlaceFightDetailPage> secretPlaceFightDetailPageEntry{"SecretPlaceFightDetailPage"};
