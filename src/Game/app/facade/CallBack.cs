namespace Com.Delegate;

/// <summary>What is called when something asynchronous is done, whether it worked or not.</summary>
public delegate void CallBack();

public delegate void CallBack<in T>(T value);

public delegate void CallBack<in T, in U>(T first, U second);

public delegate void CallBack<in T, in U, in V>(T first, U second, V third);
