#pragma once
#include "base/maths/Color.h"
#include "base/maths/Mat4.h"
#include "base/maths/Quat.h"
#include "base/maths/Scalars.h"
#include "base/maths/Shapes.h"
#include "base/maths/SmoothDamp.h"
#include "base/maths/Vectors.h"
