namespace Engine;

/// <summary>How far in front something is drawn within its picture, from back to front. Orders only count within one layer.</summary>
public enum SortingLayer
{
    Default,
    Background,
    MainBack,
    Main,
    CanvasMain,
    MainFront,
    UI,
    UIFront,
    UIEffect,
    PopupOverlay,
    Popup,

    /// <summary>What a tutorial lifts above its own shade.</summary>
    AppUIFront,
    Effect,
    OverScreen,
}
