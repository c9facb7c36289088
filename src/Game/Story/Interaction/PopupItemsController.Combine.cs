using Game.Framework;
using Game.Framework.Util;

namespace Game.Story;

public sealed partial class PopupItemsController
{
    private const string InSlot = "BtnEf_on_gousei";
    private const float BreathSeconds = 1f;

    /// <summary>The cells of the two items to be combined.</summary>
    private readonly Node?[] _slots = new Node?[2];
    private readonly Tween?[] _breaths = new Tween?[2];

    /// <summary>Puts an item into the first free slot, or takes it out of its own. If both are filled, a third one is ignored.</summary>
    private void PutIntoSlot(Node cell)
    {
        int slot = Array.IndexOf(_slots, cell);
        if (slot >= 0)
            _slots[slot] = null;
        else if (Array.IndexOf(_slots, null) is >= 0 and var free)
            _slots[free] = cell;
        ShowSlots();
    }

    private void ClearSlots()
    {
        Array.Clear(_slots);
        ShowSlots();
    }

    private void ShowSlots()
    {
        foreach (Node cell in Cells)
            cell.SetActive(InSlot, _slots.Contains(cell));
        int next = Array.IndexOf(_slots, null);
        for (int i = 0; i < _slots.Length; i++)
        {
            string? id = _slots[i]?.Name;
            Node frame = frame_gousei.Part($"frame_{i + 1}");
            frame.SetActive("img_No", id is null);
            frame.SetActive("img_item", id is not null);
            frame.Part<Image>("img_item").Sprite = id is null ? null : ItemLook.Picture(id);
            frame.SetActive("Tag", id is not null);
            frame.Part("text_itemname").SetText(id is null ? "" : Items.GetItemInfo(id)?.ItemName ?? "");
            UIspine_combine.Cast(frame_gousei.Part<Image>($"shadow_{i + 1}"), id);
            Light(i, frame.Part("active"), isFilled: id is not null, isNext: i == next);
        }
        frame_gousei.SetActive("Paper/Empty", Array.TrueForAll(_slots, item => item is null));
        ButtonKumiawase.GreyedOut(next >= 0);
    }

    /// <summary>Highlights a filled slot. The next free one pulses.</summary>
    private void Light(int slot, Node light, bool isFilled, bool isNext)
    {
        _breaths[slot]?.Kill();
        light.Active = isFilled || isNext;
        Image image = light.Get<Image>()!;
        image.Alpha = 1f;
        _breaths[slot] = isNext ? image.FadeTo(0.5f, BreathSeconds, Ease.InOutSine).Loops(Tween.Forever, LoopKind.BackAndForth) : null;
    }

    private void Combine()
    {
        if (_slots is not [{ Name: var first }, { Name: var second }])
            return;
        ItemsCombinable? recipe = Items.CombineItem(first, second);
        string? made = recipe?.listItemGet.FirstOrDefault(id => Items.GetItemInfo(id) is null);
        if (recipe is null || made is null)
        {
            Show(UIspine_combine.Miss, first, second, null, ClearSlots);
            return;
        }
        string talk = recipe.talkTag;
        bool isGivenByTalk = talk != "" && SceneManager.MainController.NextTagOfTag(talk) == enumTextNextType.GetItem;
        if (isGivenByTalk)
        {
            OnPopupHide?.Invoke();
            SceneManager.MainController.ShowTalk([talk]);
        }
        else
        {
            Show(UIspine_combine.Success, first, second, made, () =>
            {
                Items.AddItemInfo(made, isShowPopup: true, talk == "" ? null : () =>
                {
                    ButtonBackClicked();
                    SceneManager.MainController.ShowTalk([talk]);
                });
                RefreshItemView();
            });
        }
        foreach (string used in (string[])[first, second])
        {
            if (!recipe.listItemGet.Contains(used))
                Items.RemoveItemInfo(used);
        }
        if (isGivenByTalk)
            ClearSlots();
    }

    private void Show(int mode, string first, string second, string? made, Action then)
    {
        if (AssetBundleLoader.Load<Template>("gameanimation", "GameAnimation/combine/Popup_combine_Anim") is not { } template)
        {
            then();
            return;
        }
        var light = template.Create(Node).Get<UIspine_combine>()!;
        light.SetShadows(first, second, made);
        light.OnCompleted = then;
        light.startModeChange(mode);
    }
}
