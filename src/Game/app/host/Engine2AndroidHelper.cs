namespace Sdk;

/// <summary>What the host's telephone has to offer.</summary>
public sealed class Engine2AndroidHelper : CInstance<Engine2AndroidHelper>
{
    /// <summary>The store's services are never taken for granted: purchases go through the host.</summary>
    [ForScripts]
    public bool is_gp_avalible() => false;
}
