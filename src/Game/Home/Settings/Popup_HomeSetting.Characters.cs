using System.Numerics;
using Game.Backend;
using Game.Engagement;
using Game.Framework;
using Game.Ui;

namespace Game.Home;

/// <summary>The page for choosing one or two people.</summary>
public sealed partial class Popup_HomeSetting
{
    private const int Nobody = -1;
    private const float SideSeconds = 0.4f;

    // Set by the template
    public ScrollView ListScrollRect = null!;
    public Group slideguide_left = null!;
    public Group slideguide_right = null!;
    public Image shade_right = null!;

    /// <summary>How far an arrow scrolls.</summary>
    public float ButtonScrollValue = 904f;

    private static List<CharacterData> People => Settings.GetList_CharacterData();

    /// <summary>The arrows beside the doors.</summary>
    [FromContent]
    public void btn_ProfileSideBtn(bool right)
    {
        float goal = Math.Clamp(ListScrollRect.Position.X + (right ? ButtonScrollValue : -ButtonScrollValue), 0f, ListScrollRect.Range.X);
        Tween.To(ListScrollRect.Node, () => ListScrollRect.Position.X, x => ListScrollRect.Position = new Vector2(x, 0f), goal, SideSeconds);
    }

    protected override void OnUpdate(float delta)
    {
        if (HomeSettingMode != enumHomeSettingMode.Character)
            return;
        ScrollArrows.Update(ListScrollRect, slideguide_left, slideguide_right, delta);
        shade_right.Alpha = Math.Clamp((ListScrollRect.Range.X - ListScrollRect.Position.X) / shade_right.Node.Size.X, 0f, 1f);
    }

    private void ShowCharacters()
    {
        slideguide_left.Alpha = slideguide_right.Alpha = 0f;
        HomeStatus_Character[] states = Settings.GetCharacterStatusArray();
        Settings.SetHomeCharacterFirstIndex(Array.IndexOf(states, HomeStatus_Character.SetFirst));
        Settings.SetHomeCharacterSecondIndex(Array.IndexOf(states, HomeStatus_Character.SetSecond));
        CharacterScrollController.Show(People.Count, (cell, index) =>
        {
            var view = cell.Get<CharacterCellView>()!;
            view.SetData(People[index]);
            view.OnClick = CharacterCellSelected;
        });
    }

    private void CharacterCellSelected(CharacterCellView cell)
    {
        int tapped = cell.thisCharacterData.Index;
        if (Settings.GetStatusOfCharacter(tapped) == HomeStatus_Character.Lock)
        {
            GC_AppScene.ShowOverflowNotice(_texts["home_LockInfo"]);
            return;
        }
        if (Pick(tapped, Settings.HomeCharacterFirstIndex, Settings.HomeCharacterSecondIndex) is not var (first, second))
            return;
        Settings.SetHomeCharacterFirstIndex(first);
        Settings.SetHomeCharacterSecondIndex(second);
        SetEnter(true);
        Refresh<CharacterCellView>(CharacterScrollController);
    }

    /// <summary>
    /// Returns the selection after a tap on somebody; null if two others are selected already. If the first one is removed, the second takes his place.
    /// </summary>
    internal static (int First, int Second)? Pick(int tapped, int first, int second) =>
        tapped == first ? (second, Nobody) :
        tapped == second ? (first, Nobody) :
        first == Nobody ? (tapped, second) :
        second == Nobody ? (first, tapped) : null;

    private void BtnEvent_NotSelectCharacter() => GC_AppScene.ShowOverflowNotice(_texts["home_Character_Attention"]);

    private void btnEnterMethod_Character()
    {
        (int first, int second) = (Settings.HomeCharacterFirstIndex, Settings.HomeCharacterSecondIndex);
        if (first == Nobody)
        {
            BtnEvent_NotSelectCharacter();
            return;
        }
        foreach (CharacterData person in People)
        {
            if (Settings.GetStatusOfCharacter(person.Index) is HomeStatus_Character.SetFirst or HomeStatus_Character.SetSecond)
                Settings.UpdateStatusOfHomeCharacter(person.Index, HomeStatus_Character.Unlock);
        }
        Settings.UpdateStatusOfHomeCharacter(first, HomeStatus_Character.SetFirst);
        if (second != Nobody)
            Settings.UpdateStatusOfHomeCharacter(second, HomeStatus_Character.SetSecond);
        Settings.SetStatusOfHomeCharacter();
        AWS_APIManager.AWS_APIManagerInstance?.UpdateUserKeyValueData(PPKey.string_Home_Character, null);
        MissionManager.AddMissionCount(enumMissionPlace.HomeCharacter, 1, sync: true);
        SetEnter(false);
        if (second == Nobody)
            Confirm("home_Character_info_solo", NameOf(first));
        else
            Confirm("home_Character_info_pair", NameOf(first), NameOf(second));
    }

    private static string NameOf(int index) => People.Find(person => person.Index == index)?.GameName ?? "";
}
