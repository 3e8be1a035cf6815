namespace Game.Battle;

/// <summary>The player's attributes: as a battle uses them, and as windows show them.</summary>
public static partial class GameLogic
{
    public static SelfAttributeData SelfAttribute => State.SelfAttribute ??= new();

    /// <summary>The attributes that windows showed last.</summary>
    public static SelfAttributeData LastSelfAttribute { get => State.LastSheet ??= new(); set => State.LastSheet = value; }

    public static SelfAttributeData SelfAttributeShow(bool isUI)
    {
        var sheet = new SelfAttributeData();
        sheet.Init(isUI);
        return sheet;
    }

    public static SelfAttributeData OtherPlayerAttributeShow(bool isUI)
    {
        var sheet = new SelfAttributeData();
        sheet.SetIsOtherPlayer(true);
        sheet.Init(isUI);
        return sheet;
    }

    /// <summary>
    /// Tells the player how the hero's attributes have changed. Called after a change of equipment, pets, buildings or looks.
    /// </summary>
    public static void AttributeChangeTips()
    {
        if (State.LastSheet is not { } last)
            return;
        KeepAttributes();
        LastSelfAttribute.CompareAttribute(last);
    }

    /// <summary>Lets a change of the hero's attributes count as told, because a window tells the player of it.</summary>
    public static void KeepAttributes() => State.Sheet = State.LastSheet = SelfAttributeShow(isUI: true);
}
