using Game.App;

namespace Game.Home;

/// <summary>Lets the player compose the sentence on the back of the picture.</summary>
public sealed class PopUp_SNSShare_TextSelect : ExtendedBehaviour
{
    public Text[] Rows = [];                            // set by the template

    private SharePhrases? _phrases;                     // null when the popup is shown on its own

    public void init(SharePhrases phrases)
    {
        _phrases = phrases;
        Show();
    }

    [FromContent]
    public void Btn_Next(int row) => Btn_arrow(row, 1);

    [FromContent]
    public void Btn_Back(int row) => Btn_arrow(row, -1);

    [FromContent]
    public void Btn_RandomTexts()
    {
        _phrases?.Draw(World.Current.Chance);
        Show();
    }

    private void Btn_arrow(int row, int step)
    {
        _phrases?.Step(row, step);
        Show();
    }

    private void Show()
    {
        for (int row = 0; row < Rows.Length; row++)
            Rows[row].Value = _phrases?.Chosen(row) ?? "";
    }
}
