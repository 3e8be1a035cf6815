namespace Game.Net;

/// <summary>A connection on which the caller speaks with the server himself, without a cipher.</summary>
public sealed partial class CHttp
{
    private readonly CTcp m_tcp = new();
    private bool hasFailed;
}
