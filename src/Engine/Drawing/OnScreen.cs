namespace Engine;

/// <summary>A graphic with its rectangle on the screen, clipped by masks, and its total alpha.</summary>
internal readonly record struct OnScreen(Graphic Graphic, Rect Place, float Alpha, ScreenPicture Picture);
