using Com.Interfaces;
using Com.Main;

namespace Com.Base;

/// <summary>Base of the managers on the root object "Main", which find each other through the facade.</summary>
public abstract class BaseManager : BaseComponent, IManager
{
    public AppFacade facade => AppFacade.getInstance();
}
