#include "engine/nodes/Component.h"
#include "engine/templates/Class.h"

// Scenes carry it; it has nothing to do.
class RedEnvelopesBlo : public Component {};

static Class<RedEnvelopesBlo> redEnvelopesBloEntry{"RedEnvelopesBlo"};
