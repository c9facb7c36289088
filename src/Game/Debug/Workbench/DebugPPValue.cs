using Game.Framework;

namespace Game.Debug;

/// <summary>Clears the field after each line that was entered. The Up key brings the last one back, even in the next run.</summary>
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
