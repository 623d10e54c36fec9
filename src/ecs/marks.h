#pragma once

/// Base class for components whose entity is destroyed at the end of the frame: struct FireButton : Message {};
struct Message {};
