using Game.App;

namespace Game.Debug;

/// <summary>The bag, and any person whom a writer wants to see, without having to play up to them.</summary>
public sealed class GameMenuDebug : DebugFakeItemMenuController
{
    private const string Kept = "debug_listcharacter";

    public OwnList CharactersInMenuScrollView = null!;          // set by the template

    private readonly List<string> _people = [];

    public void AddCharacterData()
    {
        string number = CharactersInMenuScrollView.Take();
        if (number == "")
            return;
        OwnList.Note(Kept, number);
        _people.Add(number);
        Refresh();
    }

    public void ClearAllCharacters()
    {
        OwnList.Forget(Kept);
        _people.Clear();
        SceneManager.SearchUIController_.ClearEquippingItem();
        Refresh();
    }

    /// <summary>Shows the description that the player would read of the selected item.</summary>
    [FromContent]
    public void ButtonCheckClicked() =>
        AppScene.instance?.ShowOverflowNotice(Items.SelectingItem is { } item ? $"{item.ItemName}：{item.ItemText.Replace("@", "")}" : "先從袋子裡選一樣");

    protected override void OnStart()
    {
        base.OnStart();
        CharactersInMenuScrollView.ButtonAdd.Clicked += AddCharacterData;
        CharactersInMenuScrollView.ButtonClear.Clicked += ClearAllCharacters;
        _people.AddRange(OwnList.Read(Kept));
        Refresh();
    }

    private void Refresh() => CharactersInMenuScrollView.Show(_people, (number, _) => number, _ => false, CharaAnimCheck.Open);
}
