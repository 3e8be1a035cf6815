using Com.Core.UI;

namespace Com.Manager;

/// <summary>What scripts may ask for beside panels. Where the game has nothing of the kind any more, it answers all the same.</summary>
public sealed partial class PanelManager
{
    private UIEmptyObjectCreator? m_EmptyCreator;
    private bool m_IsPrewam;
}
