#pragma once

/// Marks a component whose entity is destroyed at the end of the frame, where it is declared:
///     struct FireButton : Message {};
struct Message {};
