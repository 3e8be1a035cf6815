namespace ContentBuild;

/// <summary>Makes a building site out of the drawing of a house: it stands as a pale plan behind a scaffold.</summary>
public static class Site
{
    /// <summary>What stands before the name of a drawing to show it as a site.</summary>
    public const string Sign = "site:";

    private const string PlanColour = "#DCD2C4";
    private const float Paleness = 0.6f;

    /// <param name="scaffold">The drawing of the scaffold, as large as that of the house.</param>
    public static string Plan(string house, string scaffold)
    {
        var plan = IconComposer.ColourPattern().Replace(house, static colour => IconComposer.Mix(colour.Value, PlanColour, Paleness));
        return plan.Insert(plan.LastIndexOf('<'), scaffold);
    }
}
