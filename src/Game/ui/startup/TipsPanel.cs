using Com.Base;

namespace Com.Core.UI;

/// <summary>The panel for tips, which only scripts know. It shows nothing.</summary>
public sealed class TipsPanel : BaseUI
{
    [ForScripts]
    public void ShowTips(bool active)
    {
    }
}
