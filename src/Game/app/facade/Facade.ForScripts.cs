/*
 * Adds registration under several names, and removal of managers, to the facade.
 */
using Com.Interfaces;

namespace Com.Core;

public partial class Facade
{
    public void RegisterMultiCommand<T>(params string[] names) where T : ICommand, new()
    {
        foreach (var name in names)
            RegisterCommand<T>(name);
    }

    public void RemoveMultiCommand(params string[] names)
    {
        foreach (var name in names)
            RemoveCommand(name);
    }

    public bool HasCommand(string name) => controller.HasCommand(name);

    public void RemoveManager(string name)
    {
        // The name is freed before the component is destroyed, so a lookup during its end returns
        // null.
        if (managers.Remove(name, out var manager) && manager is Component component)
            component.Destroy();
    }
}
