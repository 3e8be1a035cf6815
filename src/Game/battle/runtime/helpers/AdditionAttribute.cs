namespace Game.Battle;

/// <summary>The chance that at least one of several chances comes true.</summary>
public sealed class AdditionAttribute
{
    private readonly List<float> chances = [];

    public AdditionAttribute()
    {
    }

    public AdditionAttribute(float value) => UpdateAttribute(value);

    [ForScripts]
    public float Value { get; private set; }

    /// <summary>Adds a chance; a number below 0 takes one away again.</summary>
    public void UpdateAttribute(float value)
    {
        if (value > 0)
            chances.Add(value);
        else
            chances.Remove(-value);
        UpdateAttribute();
    }

    public void UpdateAttribute()
    {
        var allFail = 1f;
        foreach (var chance in chances)
            allFail *= 1 - chance;
        Value = 1 - allFail;
    }
}
