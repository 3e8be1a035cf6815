using Com.Base;
using Com.Interfaces;

namespace Com.Core
{
    /// <summary>A panel that can listen to named messages.</summary>
    public abstract class View : BaseUI, IView
    {
        [ForScripts]
        public virtual void OnMessage(IMessage message)
        {
        }
    }
}

namespace Com.Base
{
    /// <summary>A panel that is run by a script.</summary>
    public sealed class BaseLuaBehaviour : Core.View;
}
