namespace Engine;

/// <summary>A graphic with the part of the screen in which it lies, cut by the masks around it, and its alpha with all that fades it.</summary>
internal readonly record struct OnScreen(Graphic Graphic, Rect Place, float Alpha, Picture Picture);
