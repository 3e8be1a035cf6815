namespace Com.Manager;

/// <summary>Says which kind of panel is meant: by its name, its number or its class.</summary>
public readonly record struct PanelKey(string? Name, int Id)
{
    public static implicit operator PanelKey(string name) => new(name, 0);

    public static implicit operator PanelKey(int id) => new(Name: null, id);

    public static implicit operator PanelKey(Type type) => new(type.Name, 0);

    public override string ToString() => Name ?? Id.ToString();
}
