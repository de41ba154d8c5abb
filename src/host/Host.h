#pragma once
// The core of the host, which nearly every file uses. It is precompiled.

#include "host/container/Container.h"
#include "host/core/Event.h"
#include "host/core/Log.h"
#include "host/core/OrderedMap.h"
#include "host/frame/Frames.h"
#include "host/scene/SceneObject.h"
#include "host/scene/Template.h"
#include "host/tasks/Waits.h"
#include "host/types/Description.h"
