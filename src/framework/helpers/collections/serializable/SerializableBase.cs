/*
 * Gives the serializable collections one root with a hook after loading and one before saving, and
 * each kind a base without type parameters, so that code can test for the kind without knowing the
 * element type.
 */
namespace Orvane.Apex.Serialization.Collections.Generic;

/// A collection whose content designers edit as plain lists.
public abstract class SerializableBase : IFieldHooks
{
    public abstract void AfterFieldsLoaded();
    public abstract void BeforeFieldsSaved();
}

public abstract class SerializableDictionaryBase : SerializableBase;
public abstract class SerializableHashSetBase : SerializableBase;
public abstract class SerializableLinkedListBase : SerializableBase;
public abstract class SerializableQueueBase : SerializableBase;
public abstract class SerializableStackBase : SerializableBase;
