/*
 * Gives eight empty components a `Class` entry each, so that a template naming one finds a class
 * that adds nothing to `Component`. The entries are static objects, so no call here sets them up,
 * and each string has to match the name that the templates use.
 */
#include "engine/nodes/Component.h"
#include "engine/templates/Class.h"

// Templates of players and levels may name these. They have nothing to do.
class LogicPlayerState : public Component {};
class PlayerAIBase : public Component {};
class PlayerAIAress : public Component {};
class PlayerAIData : public Component {};
class PlayerAIDeath : public Component {};
class PlayerAINone : public Component {};
class PlayerAINormal : public Component {};
class RunMapBase : public Component {};

static Class<LogicPlayerState> logicPlayerStateEntry{"LogicPlayerState"};
static Class<PlayerAIBase> playerAIBaseEntry{"PlayerAIBase"};
static Class<PlayerAIAress> playerAIAressEntry{"PlayerAIAress"};
static Class<PlayerAIData> playerAIDataEntry{"PlayerAIData"};
static Class<PlayerAIDeath> playerAIDeathEntry{"PlayerAIDeath"};
static Class<PlayerAINone> playerAINoneEntry{"PlayerAINone"};
static Class<PlayerAINormal> playerAINormalEntry{"PlayerAINormal"};
static Class<RunMapBase> runMapBaseEntry{"RunMapBase"};
