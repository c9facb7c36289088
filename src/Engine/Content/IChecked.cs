namespace Engine;

/// <summary>A component that checks what content has set, beyond whether it is set.</summary>
public interface IChecked
{
    /// <summary>Logs mistakes. Also called when content is built: by then all fields are set, but <c>OnCreated</c> is never called.</summary>
    void ReportMistakes();
}
