namespace Game.Home;

/// <summary>Something to choose for the foyer.</summary>
internal interface IHomeCell
{
    /// <summary>Shows its state, after that of another one has changed.</summary>
    void RefreshCellView();
}
