using Game.Framework;

namespace Game.Debug;

/// <summary>Makes room for the next line once one was entered. The Up key brings that one back, also in the next run.</summary>
public sealed class DebugPPValue : Component
{
    // Set by the template
    public TextField TextInputField = null!;
    public string PPKeyName = "";

    public string PPKey => $"DEBUG_{PPKeyName}";

    [FromContent]
    public void EndEdit(string written)
    {
        PPManager.SetString(PPKey, written);
        TextInputField.Written = "";
    }

    protected override void OnUpdate(float delta)
    {
        if (TextInputField.IsFocused && Input.KeyDown("Up"))
            TextInputField.Written = PPManager.GetString(PPKey);
    }
}
