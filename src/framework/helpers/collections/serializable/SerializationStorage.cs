namespace Orvane.Apex.Serialization.Collections.Generic;

public interface ISerializationStorage<T>
{
    T GetStorageData();
}

public abstract class SerializationStorageBase;

/// One designers' value in an object of its own.
public class SerializationStorage<T> : SerializationStorageBase, ISerializationStorage<T>
{
    [Designer] protected T storageData;

    public T GetStorageData() => storageData;
    public void SetStorageData(T value) => storageData = value;
}
