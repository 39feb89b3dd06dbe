#pragma once

// The asset manager is ready, with the resources that lie in the writable folder, else with those that ship with the
// client. What they lack has stand-ins.
void GivenAssets();
