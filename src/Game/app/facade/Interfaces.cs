namespace Com.Interfaces;

/// <summary>Something that the client does when a named message is sent.</summary>
public interface ICommand
{
    void Execute(IMessage message);
}

/// <summary>A message by its name, with what it carries.</summary>
public interface IMessage
{
    string Name { get; }

    object? Body { get; set; }

    string? Type { get; set; }
}

/// <summary>A view that listens to named messages.</summary>
public interface IView
{
    void OnMessage(IMessage message);
}

/// <summary>Marks the managers on the root object.</summary>
public interface IManager;

/// <summary>Knows which commands and views a named message is for.</summary>
public interface IController
{
    void RegisterCommand<T>(string name) where T : ICommand, new();

    void RegisterViewCommand(IView view, params string[] names);

    void ExecuteCommand(IMessage message);

    void RemoveCommand(string name);

    void RemoveViewCommand(IView view, params string[] names);

    bool HasCommand(string name);
}
