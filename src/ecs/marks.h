#pragma once

// What the end of a frame does to a component, said where the component is declared:
//     struct FireButton : Message {};

/// The whole entity is destroyed at the end of the frame.
struct Message {};

/// The component is taken off its entity at the end of the frame.
struct Momentary {};
