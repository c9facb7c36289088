using Game.App;

namespace Game.Engagement;

/// <summary>Shows the present that was taken, or explains why it could not be.</summary>
public sealed class PopUp_PresentBox_Get : ExtendedBehaviour
{
    // Set by the template
    public Text MainText_1 = null!;
    public Text MainText_2 = null!;
    public Text ItemNum = null!;
    public Image _Image = null!;
    public Node _ItemParent = null!;

    public void SetPopUpBody(PresentBoxManager manager, Present present)
    {
        MainText_1.Node.Active = false;
        MainText_2.Value = manager.GetItemName(present) + PresentBoxManager.GetCountAndUnit(present);
        ItemNum.Value = $"×{present.Count}";
        PresentBoxManager.SetItemImage(_Image, present.ItemID);
    }

    public void SetPopUpBodyNoGet(string reason)
    {
        _ItemParent.Active = false;
        MainText_1.Value = reason;
    }
}
