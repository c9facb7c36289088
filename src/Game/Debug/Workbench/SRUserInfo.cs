using System.ComponentModel;
using Game.Backend;

namespace Game.Debug;

/// <summary>Shows on the workbench who plays and what he owns. Code that depends on these values is notified when one is changed there.</summary>
public sealed class SRUserInfo : INotifyPropertyChanged
{
    private const string Category = "船客";

    private static readonly PerWorld<SRUserInfo?> Here = new();

    private event PropertyChangedEventHandler? InterfacePropertyChangedEventHandler;

    /// <summary>Raised with the name of the value that was changed.</summary>
    public event Action<SRUserInfo, string>? PropertyChanged;

    event PropertyChangedEventHandler? INotifyPropertyChanged.PropertyChanged
    {
        add => InterfacePropertyChangedEventHandler += value;
        remove => InterfacePropertyChangedEventHandler -= value;
    }

    public static SRUserInfo? Current => Here.Value;

    /// <summary>Adds these tools, except in a stage.</summary>
    public static void OnStartup()
    {
        if (Scenes.Active == nameof(App.SceneName.StoryGame))
            return;
        var info = Here.Value = new SRUserInfo();
        var container = new OptionContainer();
        container.AddValue("編號", AWS_APIManager.GetUserID, _ => { }, Category, 0);
        foreach (AppItemData item in AppItemMnager.AppItemData.SODataBase)
            container.AddValue(item.ItemName, () => Belongings.Held(item.ItemID), count => info.Have(item.ItemID, count), Category, 1);
        Workbench.Instance?.Add(container);
    }

    public void OnPropertyChanged(string propertyName)
    {
        PropertyChanged?.Invoke(this, propertyName);
        InterfacePropertyChangedEventHandler?.Invoke(this, new PropertyChangedEventArgs(propertyName));
    }

    private void Have(string id, int count)
    {
        int change = Math.Clamp(count, 0, Belongings.Most(id)) - Belongings.Held(id);
        if (change > 0)
            Belongings.Give(id, change, sync: true);
        else
            Belongings.Take(id, -change, sync: true);
        OnPropertyChanged(id);
    }
}
