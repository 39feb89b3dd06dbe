#pragma once

// "BountyHuntTargetNoticePage" opens only with this.
struct BountyHuntTargetNoticePageArgs {};
