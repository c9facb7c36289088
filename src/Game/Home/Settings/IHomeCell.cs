namespace Game.Home;

/// <summary>Something to choose for the lobby.</summary>
internal interface IHomeCell
{
    /// <summary>Updates its look after the status of another one has changed.</summary>
    void RefreshCellView();
}
