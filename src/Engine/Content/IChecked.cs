namespace Engine;

/// <summary>A component that checks what content has set, beyond whether it is set.</summary>
public interface IChecked
{
    /// <summary>Logs mistakes. Also called when content is built, with all fields set but without any component created.</summary>
    void ReportMistakes();
}
