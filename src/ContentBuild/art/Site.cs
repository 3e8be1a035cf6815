namespace ContentBuild;

/// <summary>Makes the promise of a house out of its drawing: it stands as a pale dream behind flowers.</summary>
public static class Site
{
    /// <summary>What stands before the name of a drawing to show where it will stand.</summary>
    public const string Sign = "site:";

    private const string PlanColour = "#EAF6D2";
    private const float Paleness = 0.62f;

    /// <param name="flowers">The drawing of what grows there until then, as large as that of the house.</param>
    public static string Plan(string house, string flowers)
    {
        var plan = IconComposer.ColourPattern().Replace(house, static colour => IconComposer.Mix(colour.Value, PlanColour, Paleness));
        return plan.Insert(plan.LastIndexOf('<'), flowers);
    }
}
