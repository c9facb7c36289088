using Game.Framework;

namespace Game.Debug;

/// <summary>A line of a tool that stands there again the next time.</summary>
public sealed class DebugPPValue : Component
{
    // Set by the template
    public TextField TextInputField = null!;
    public string PPKeyName = "";

    public string PPKey => $"DEBUG_{PPKeyName}";

    [FromContent]
    public void EndEdit(string written) => PPManager.SetString(PPKey, written);

    protected override void OnStart() => TextInputField.Written = PPManager.GetString(PPKey);
}
