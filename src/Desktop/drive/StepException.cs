namespace Desktop.Drive;

/// <summary>A step that cannot be done. What <paramref name="mayCome"/> is tried again for a while, until the step has acted.</summary>
public sealed class StepException(string message, bool mayCome = false) : Exception(message)
{
    public bool MayCome => mayCome;
}
